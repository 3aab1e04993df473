/// <summary>Button for developers. After a click, new bots in normal battles use the behaviour that the configuration defines under the name <see cref="m_BotPreset"/>.</summary>
public sealed class CustomBotCheatBtn : Component
{
    public JXButton m_SelfBtn = null!;
    public string m_BotPreset = "";

    public void OnSelfClick() => CheatsDefine.CUSTOM_BOT_PRESET = m_BotPreset;

    protected override void OnFrame() => m_SelfBtn.SetActive(CheatsDefine.CUSTOM_BOT_PRESET != m_BotPreset);
}
