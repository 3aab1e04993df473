using NetWork;

namespace ProfConfig;

/// <summary>The settings of the bots in normal battles.</summary>
public sealed class BotConf(IDataObject dataObj, ILocalPlayer localPlayer) : IBotConf
{
    public string pr_CheatBotPreset => dataObj.Get("cheat_bot_preset", "");
    public IBotConfCards pr_StrongCards { get; } = new BotConfCards(dataObj.Array("strong_cards"));
    public IBotConfCards pr_MidCards { get; } = new BotConfCards(dataObj.Array("mid_cards"));

    public IBotConfPreset[] pr_BotsPresets { get; } =
        dataObj.Array("bot_presets").Views<IBotConfPreset>(preset => new BotConfPreset(preset, localPlayer));

    public IBotConfRange[] pr_BotsRanges { get; } =
        dataObj.Array("bot_ranges").Views<IBotConfRange>(range => new BotConfRange(range));

    public IBotConfPreset? GetBotPreset(string name) => Array.Find(pr_BotsPresets, preset => preset.pr_Type == name);
}
