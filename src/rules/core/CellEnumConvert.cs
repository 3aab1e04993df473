namespace Game;

/// <summary>Converts special cells to the texts that the names of their visual templates contain, and back.</summary>
public static class CellEnumConvert
{
    static readonly EnumTexts<eCell> s_Texts = new(
        "CellEnumConvert.ToEnum Incorrect case label: ",
        "CellEnumConvert.ToEnum Incorrect case label: ");

    public static eCell ToEnum(string? cell) => s_Texts.ToEnum(cell, eCell._END);

    public static string ToString(eCell cell) => s_Texts.ToText(cell);
}
