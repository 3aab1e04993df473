namespace Game;

/// <summary>Converts kinds of special cells to texts, and back. The names of their visual templates contain these texts.</summary>
public static class CellEnumConvert
{
    static readonly EnumTexts<eCell> s_Texts = new(
        "CellEnumConvert.ToEnum Incorrect case label: ",
        "CellEnumConvert.ToEnum Incorrect case label: ");

    public static eCell ToEnum(string? cell) => s_Texts.ToEnum(cell, eCell._END);

    public static string ToString(eCell cell) => s_Texts.ToText(cell);
}
