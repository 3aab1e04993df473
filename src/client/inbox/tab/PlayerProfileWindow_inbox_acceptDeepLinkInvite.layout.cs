partial class PlayerProfileWindow_inbox_acceptDeepLinkInvite
{
    [Template("PlayerProfileWindow_inbox_acceptDeepLinkInvite")]
    static SceneObject Layout()
    {
        const float left = 202;
        var view = New<PlayerProfileWindow_inbox_acceptDeepLinkInvite>(192);
        UiParts.Drawing("Friends", "friends", view.m_Body, 140).At(99, -96, 0, 1);
        view.m_Text = view.Line("Text", 42, left, -106);
        return view.Object;
    }
}
