/// <summary>Speech bubble for a player who was tapped in the clan's chat, in a notice or a friendly battle. Its button opens his profile.</summary>
public sealed class ViewProfileBubble : ChatBubble
{
    public Label m_UserName = null!;

    string m_UserId = "";

    public static void Create(string userName, string userId, SceneObject parent, float x, float y) =>
        Create<ViewProfileBubble>(parent, x, y).Init(userName, userId);

    void Init(string userName, string userId) => (m_UserName.Text, m_UserId) = (userName, userId);

    public void OnClickMe()
    {
        _ = new PlayerProfileWindow_behaviourProf(m_UserId, false);
        DisposeMe();
    }

    [Template("ViewProfileBubble")]
    static SceneObject Layout()
    {
        var self = New<ViewProfileBubble>(514, 190);
        self.m_UserName = UiParts.Text("Name", self.Object, 42, 460).At(0, -44, 0.5f, 1);
        GameButton.New("Profile", GameButton.eLook.BLUE, 456, 88, self.Object, "CCS_PROFILE").At(0, 62, 0.5f, 0).m_OnClick = self.OnClickMe;
        return self.Object;
    }
}
