namespace Prof;

/// <summary>Converts the sort order of the collection to its name in the profile, and back.</summary>
public static class CardSortTypeEnumConvert
{
    static readonly EnumTexts<eCardSortType> s_Texts = new(
        "CardSortTypeEnumConvert.ToEnum not found case label: ",
        "CardSortTypeEnumConvert.ToString not found case label: ");

    public static eCardSortType ToEnum(string? val) => s_Texts.ToEnum(val, eCardSortType._END);
    public static string ToString(eCardSortType val) => s_Texts.ToText(val);
}
