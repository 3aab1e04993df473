namespace JXAnalitics;

/// <summary>Names that analytics events use for the sources of gems and gold, and for the things that the player spends them on.</summary>
public static class TargetCurrencyEnumConvert
{
    static readonly AnaliticTexts<eCrystalTarget> s_Crystals = new("TargetCrystalsEnumConvert");
    static readonly AnaliticTexts<eGoldTarget> s_Gold = new("TargetCrystalsEnumConvert");

    public static string ToString(eCrystalTarget target) => target == eCrystalTarget._END ? "" : s_Crystals.ToText(target);
    public static string ToString(eGoldTarget target) => s_Gold.ToText(target);
}
