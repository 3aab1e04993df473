using Clans;
using Quillmark.Engine;
using ZORIZ;

/// <summary>Asks for a line of text and says it to the clan.</summary>
public sealed class ClanChat_sendMsgBtn : Component
{
    TextPrompt? m_Keyboard;

    public void OnClickMe() => m_Keyboard = TextPrompt.Open(limit: ClanTexts.LONGEST_MESSAGE, hint: StringManager.GetInst().GetString("CCS_WRITE"));

    protected override void OnFrame()
    {
        if (m_Keyboard is not { IsFinished: true } keyboard)
            return;
        m_Keyboard = null;
        var text = keyboard.Text.Trim();
        if (keyboard.Status != TextPromptStatus.Done || text.Length == 0 || ClansManager.Inst.pr_ClanDynamic is not { } clan)
            return;
        clan.SendMessage(text, null);
        Dev2DevWriter.Inst?.MessageSent();
    }
}
