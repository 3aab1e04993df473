/// <summary>Shows the name of the player from whose side a replay or another player's battle is seen.</summary>
public sealed class ReplaysPlayerName : Component
{
    public Label m_SelfText = null!;

    public void Init(string playerName) => m_SelfText.Text = playerName;

    protected override void OnCreated()
    {
        m_SelfText.Text = "";
    }
}
