/// <summary>Speech bubble for a tapped chat message, with buttons to copy its text and to open its author's profile.</summary>
public sealed class ViewProfileBubble_2 : ChatBubble
{
    public Label m_UserName = null!;

    string m_Text = "";
    string m_UserId = "";

    public static void Create(string text, string userName, string userId, SceneObject parent, float x, float y) =>
        Create<ViewProfileBubble_2>(parent, x, y).Init(text, userName, userId);

    void Init(string text, string userName, string userId) => (m_Text, m_UserName.Text, m_UserId) = (text, userName, userId);

    public void OnClickMe()
    {
        _ = new PlayerProfileWindow_behaviourProf(m_UserId, false);
        DisposeMe();
    }

    public void OnClickCopyText()
    {
        Clipboard.Text = m_Text;
        DisposeMe();
    }

    [Template("ViewProfileBubble_2")]
    static SceneObject Layout()
    {
        var self = New<ViewProfileBubble_2>(514, 296);
        self.m_UserName = UiParts.Text("Name", self.Object, 42, 460).At(0, -44, 0.5f, 1);
        GameButton.New("Profile", GameButton.eLook.BLUE, 456, 88, self.Object, "CCS_PROFILE").At(0, 168, 0.5f, 0).m_OnClick = self.OnClickMe;
        GameButton.New("Copy", GameButton.eLook.BLUE, 456, 88, self.Object, "CCS_COPY_TEXT").At(0, 62, 0.5f, 0).m_OnClick = self.OnClickCopyText;
        return self.Object;
    }
}
