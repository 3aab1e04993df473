using Clans;

/// <summary>Button that lets the player enter a message, and then sends it to the clan.</summary>
public sealed class ClanChat_sendMsgBtn : Component
{
    const float SEND_BUTTON_WIDTH = 170;

    IClanDynamic? m_Clan;
    TextPrompt? m_Keyboard;

    public void OnClickMe()
    {
        m_Clan = MyClan;
        m_Keyboard = TextPrompt.Open(m_Clan?.pr_Draft ?? "", limit: ClanTexts.MAX_MESSAGE_LENGTH, hint: Translate("CCS_WRITE"));
        // The input field covers the chat's controls, so that the messages stay visible.
        m_Keyboard.Place.At(0, ClanChatTab.CONTROLS_Y, 0, 0).Across(20, SEND_BUTTON_WIDTH + 40);
        var send = GameButton.New("Send", GameButton.eLook.GREEN, SEND_BUTTON_WIDTH, 130, m_Keyboard.Object).At(-20 - SEND_BUTTON_WIDTH / 2, ClanChatTab.CONTROLS_Y, 1, 0);
        UiParts.Drawing("Icon", "arrow_right", send.Object, 84).At(0, 6);
        send.m_OnClick = m_Keyboard.Confirm;
    }

    protected override void OnFrame()
    {
        if (m_Keyboard is { IsFinished: true })
            Finish();
    }

    /// <summary>Ends the input when the chat is hidden, for example because the player was removed from the clan.</summary>
    protected override void OnDisabled()
    {
        m_Keyboard?.Cancel();
        Finish();
    }

    void Finish()
    {
        var keyboard = m_Keyboard;
        m_Keyboard = null;
        if (keyboard is null || m_Clan is not { } clan)
            return;
        clan.pr_Draft = keyboard.Text;
        var text = keyboard.Text.Trim();
        if (keyboard.Status != TextPromptStatus.Done || text.Length == 0)
            return;
        clan.pr_Draft = "";
        clan.SendMessage(text, null);
        Dev2DevWriter.Inst?.MessageSent();
    }
}
