namespace InboxMessages;

/// <summary>Whether an inbox message only informs the player or gives him a reward.</summary>
public enum eMessageType
{
    INFO = 0,
    REWARD = 1,
    _END = 2,
}

/// <summary>Converts between the type of an inbox message and its name in the message.</summary>
public static class MessageTypeEnumConvert
{
    static readonly EnumTexts<eMessageType> s_Names =
        new("InboxMessages.MessageTypeEnumConvert.ToEnum Not found case label ", "InboxMessages.MessageTypeEnumConvert.ToString Not found case label ");

    public static eMessageType ToEnum(string? text) => s_Names.ToEnum(text, eMessageType._END);
    public static string ToString(eMessageType type) => s_Names.ToText(type);
}
