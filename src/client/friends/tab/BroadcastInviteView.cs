using FriendBattleInvite;

/// <summary>Row for a friend who has challenged all his friends, with the button to accept.</summary>
public sealed class BroadcastInviteView : Component
{
    public Label m_FriendName = null!;
    public AvatarSlot m_Avatar = null!;

    IInviteFromFriend? m_Invite;

    public void ShowInvite(IInviteFromFriend incommingInvite)
    {
        m_Invite = incommingInvite;
        m_FriendName.Text = incommingInvite.pr_UserName;
        m_Avatar.Show(incommingInvite.pr_UserImageUrl);
    }

    public void OnApplyClick()
    {
        if (m_Invite is not null)
            FriendBattle.Accept(m_Invite);
    }

    public static void New(SceneObject parent)
    {
        var root = UiParts.Drawing("Challenge", "row_gold", parent, 0, 170);
        root.Across(18, 18);
        root.Object.Add<BroadcastInviteView>(v =>
        {
            v.m_Avatar = AvatarSlot.New(root.Object, 160).At(110, 6, 0);
            v.m_FriendName = UiParts.Text("Name", root.Object, 50, 0, align: TextAlign.Left).At(0, 26).Across(220, 380);
            UiParts.Text("Text", root.Object, 36, 0, "FRND_BTL_CHALLENGE_2", TextAlign.Left).At(0, -34).Across(220, 380);
            GameButton.New("Accept", GameButton.eLook.GREEN, 330, 126, root.Object, "FRIENDS_ACCEPT").At(-186, 2, 1).m_OnClick = v.OnApplyClick;
        });
    }
}
