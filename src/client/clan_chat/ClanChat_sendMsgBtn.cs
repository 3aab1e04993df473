using Clans;

/// <summary>Asks for a line of text and says it to the clan.</summary>
public sealed class ClanChat_sendMsgBtn : Component
{
    const float SEND = 170;

    /// <summary>What was begun, until it is said: a press beside the line or a battle must not cost it.</summary>
    static string s_Draft = "";

    TextPrompt? m_Keyboard;

    public void OnClickMe()
    {
        m_Keyboard = TextPrompt.Open(s_Draft, limit: ClanTexts.LONGEST_MESSAGE, hint: StringManager.GetInst().GetString("CCS_WRITE"));
        // In place of the chat's controls, below what the player answers.
        m_Keyboard.Place.At(0, ClanChatTab.CONTROLS, 0, 0).Across(20, SEND + 40);
        var send = GameButton.New("Send", GameButton.eLook.GREEN, SEND, 130, m_Keyboard.Object).At(-20 - SEND / 2, ClanChatTab.CONTROLS, 1, 0);
        UiParts.Drawing("Icon", "arrow_right", send.Object, 84).At(0, 6);
        send.m_OnClick = m_Keyboard.Confirm;
    }

    protected override void OnFrame()
    {
        if (m_Keyboard is not { IsFinished: true } keyboard)
            return;
        m_Keyboard = null;
        s_Draft = keyboard.Text;
        var text = s_Draft.Trim();
        if (keyboard.Status != TextPromptStatus.Done || text.Length == 0 || ClansManager.Inst.pr_ClanDynamic is not { } clan)
            return;
        s_Draft = "";
        clan.SendMessage(text, null);
        Dev2DevWriter.Inst?.MessageSent();
    }

    protected override void OnDestroyed() => s_Draft = m_Keyboard?.Text ?? s_Draft;
}
