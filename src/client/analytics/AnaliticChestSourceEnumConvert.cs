namespace JXAnalitics;

/// <summary>The names of <see cref="eAnaliticChestSource"/> in analytics events.</summary>
public static class AnaliticChestSourceEnumConvert
{
    static readonly AnaliticTexts<eAnaliticChestSource> s_Texts = new(nameof(AnaliticChestSourceEnumConvert));

    public static eAnaliticChestSource ToEnum(string? text) => s_Texts.ToEnum(text, eAnaliticChestSource._END);
    public static string ToString(eAnaliticChestSource member) => s_Texts.ToText(member);
}
