namespace JXAnalitics;

/// <summary>The names of <see cref="eAnaliticErrorType"/> in analytics events.</summary>
public static class AnaliticErrorTypeEnumConvert
{
    static readonly AnaliticTexts<eAnaliticErrorType> s_Texts = new(nameof(AnaliticErrorTypeEnumConvert));

    public static eAnaliticErrorType ToEnum(string? text) => s_Texts.ToEnum(text, eAnaliticErrorType._END);
    public static string ToString(eAnaliticErrorType member) => s_Texts.ToText(member);
}
