namespace Clans;

/// <summary>Converts the types of chat entries to their stored names, and back.</summary>
public static class MessageTypeEnumConvert
{
    static readonly EnumTexts<eMessageType> s_Names = new("MessageTypeEnumConvert.ToEnum Not found case label: ", "MessageTypeEnumConvert.ToString Not found case label: ",
        static name => name.Replace("FRIENDLY_BATTLE_", "FR_BAT_").Replace("BATTLE_SHARE", "BAT_SHARE"));

    public static eMessageType ToEnum(string? text) => s_Names.ToEnum(text, eMessageType._END);
    public static string ToString(eMessageType type) => s_Names.ToText(type);
}

/// <summary>Converts <see cref="eBlockType"/> to its stored names, and back.</summary>
public static class BlockTypeEnumConvert
{
    static readonly EnumTexts<eBlockType> s_Names = new("BlockTypeEnumConvert.ToEnum Not found case label: ", "BlockTypeEnumConvert.ToString Not found case label: ");

    public static eBlockType ToEnum(string? text) => s_Names.ToEnum(text, eBlockType._END);
    public static string ToString(eBlockType type) => s_Names.ToText(type);
}
