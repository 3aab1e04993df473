namespace JXAnalitics;

/// <summary>The names of <see cref="eAnaliticTransactionError"/> in analytics events.</summary>
public static class AnaliticTransactionErrorEnumConvert
{
    static readonly AnaliticTexts<eAnaliticTransactionError> s_Texts = new(nameof(AnaliticTransactionErrorEnumConvert));

    public static string ToString(eAnaliticTransactionError member) => s_Texts.ToText(member);
}
