namespace Game;

/// <summary>Converts bot modes to the texts in the settings of a battle's room, and back.</summary>
public static class BotMode
{
    const string NORMAL_BOT = "bot";

    static readonly EnumTexts<eBotMode> s_Texts = new("BotMode.FromStr: unknown str ", "BotMode.ToStr: unknown botMode ",
        name => name == nameof(eBotMode.NORMAL_BOT) ? NORMAL_BOT : name.Replace("TUTORIAL_", "tut"));

    public static eBotMode FromStr(string? str) => s_Texts.ToEnum(str, eBotMode.NORMAL_BOT);

    public static string ToStr(eBotMode botMode) => s_Texts.ToText(botMode, NORMAL_BOT);

    public static bool IsTutorialMode(eBotMode botMode) => botMode is >= eBotMode.TUTORIAL_1 and <= eBotMode.TUTORIAL_7;
}
