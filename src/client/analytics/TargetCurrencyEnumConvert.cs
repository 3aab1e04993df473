namespace JXAnalitics;

/// <summary>The names in analytics events for what the player has spent gems or gold on, or got them from.</summary>
public static class TargetCurrencyEnumConvert
{
    static readonly AnaliticTexts<eCrystalTarget> s_Crystals = new("TargetCrystalsEnumConvert");
    static readonly AnaliticTexts<eGoldTarget> s_Gold = new("TargetCrystalsEnumConvert");

    public static string ToString(eCrystalTarget target) => target == eCrystalTarget._END ? "" : s_Crystals.ToText(target);
    public static string ToString(eGoldTarget target) => s_Gold.ToText(target);
}
