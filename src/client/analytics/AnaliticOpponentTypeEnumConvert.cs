namespace JXAnalitics;

/// <summary>The names of <see cref="eAnaliticOpponentType"/> in analytics events.</summary>
public static class AnaliticOpponentTypeEnumConvert
{
    static readonly AnaliticTexts<eAnaliticOpponentType> s_Texts = new(nameof(AnaliticOpponentTypeEnumConvert), "ToString Not cound case label: ");

    public static string ToString(eAnaliticOpponentType member) => s_Texts.ToText(member);
}
