partial class PlayerProfileWindow_inbox_inviteToClan
{
    const float BUTTON_HEIGHT = 122;

    [Template("PlayerProfileWindow_inbox_inviteToClan")]
    static SceneObject Layout()
    {
        const float left = 230;
        var view = New<PlayerProfileWindow_inbox_inviteToClan>(346);
        view.m_ClanImg = view.Emblem(189, 112, -106);
        view.Line("Invitation", 33, left, -44, 300, "PPW_INVITE").Colour = Colour.Hex(TEXT_COLOUR);
        view.m_ClanName = view.Line("ClanName", 53, left, -96);
        view.m_ClanMemberName = view.Line("Sender", 34, left, -150);
        view.m_ClanMemberName.Colour = Colour.Hex(SENDER_COLOUR);
        var info = GameButton.New("Info", GameButton.eLook.BLUE, 154, BUTTON_HEIGHT, view.m_Body).At(103, 82, 0, 0);
        info.m_OnClick = view.OnInfoClick;
        UiParts.Drawing("Icon", "info", info.Object, 72).At(0, 5);
        GameButton.New("Reject", GameButton.eLook.BLUE, 378, BUTTON_HEIGHT, view.m_Body, "PPW_NO_THANKS").At(391, 82, 0, 0).m_OnClick = view.OnRejectClick;
        var join = GameButton.New("Join", GameButton.eLook.GREEN, 441, BUTTON_HEIGHT, view.m_Body).At(822, 82, 0, 0);
        join.m_OnClick = view.OnAccpetClick;
        UiParts.IconText("Name", join.Object, "tick", 62, 50, 5, 14).Object.Add<LanguageStr>(static l => l.m_Id = "PPW_JOIN");
        return view.Object;
    }
}
