namespace ProfConfig;

/// <summary>Converts the behaviours of tutorial bots to their names in the configuration, and back.</summary>
public static class BotBehaviourIdEnumConvert
{
    const string UNKNOWN = "BotBehaviourId.ToEnum Not found case label: ";

    static readonly EnumTexts<eBotBehaviourId> s_Texts = new(UNKNOWN, UNKNOWN);

    public static eBotBehaviourId ToEnum(string? val) => s_Texts.ToEnum(val, eBotBehaviourId._END);

    public static string ToEnum(eBotBehaviourId val) => s_Texts.ToText(val);
}
