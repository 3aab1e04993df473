namespace Game;

/// <summary>Converts kinds of card effects to texts, and back. The names of their visual templates contain these texts.</summary>
public static class BloodsuckerEnumConvert
{
    static readonly EnumTexts<eBloodsucker> s_Texts = new(
        "BloodsuckerEnumConvert.ToString Not found case label: ",
        "BloodsuckerEnumConvert.ToString Not found case label: ");

    public static eBloodsucker ToEnum(string? val) => s_Texts.ToEnum(val, eBloodsucker._END);

    public static string ToString(eBloodsucker val) => s_Texts.ToText(val);
}
