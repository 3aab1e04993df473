/// <summary>Button that sends one kind of smiley.</summary>
public sealed class SmileChatPanelBtn : Component
{
    public SmileChatPanel m_SmileChatPanel = null!;
    public eSmile m_Smile;

    public void OnClick() => m_SmileChatPanel.OnSomeButtonClick(m_Smile);
}
