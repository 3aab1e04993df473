using FriendBattleInvite;

/// <summary>Header of the friends' tab while a friend's challenge to this player alone waits for an answer.</summary>
public sealed class FriendTabHeader_incommingDirectInvite : Component
{
    public AvatarSlot m_Avatar = null!;
    public Label m_FriendName = null!;

    IInviteFromFriend? m_IncommingInvite;

    public void Init(IInviteFromFriend invite)
    {
        if (invite != m_IncommingInvite)
            MainMenuPage.OnButtonsChange(this);
        m_IncommingInvite = invite;
        m_FriendName.Text = invite.pr_UserName;
        m_Avatar.Show(invite.pr_UserImageUrl);
    }

    public void OnCancelClick() => m_IncommingInvite?.Cancel();

    public void OnAcceptClick()
    {
        if (m_IncommingInvite is not null)
            FriendBattle.Accept(m_IncommingInvite);
    }
}
