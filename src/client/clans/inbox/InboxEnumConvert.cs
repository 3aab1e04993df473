namespace NetWork;

/// <summary>Converts the kinds of notices to the names under which they are stored, and back.</summary>
public static class InboxEnumConvert
{
    static readonly EnumTexts<eInbox> s_Names = new("InboxEnumConvert.ToEnum Not found case label: ", "InboxEnumConvert.ToString Not found case label: ");

    public static eInbox ToEnum(string? text) => s_Names.ToEnum(text, eInbox._END);
    public static string ToString(eInbox inbox) => s_Names.ToText(inbox);
}
