/// <summary>Names the player whose side a replay is seen from.</summary>
public sealed class ReplaysPlayerName : Component
{
    public Label m_SelfText = null!;

    public void Init(string playerName) => m_SelfText.Text = playerName;

    protected override void OnCreated()
    {
        m_SelfText.Text = "";
    }
}
