using Quillmark.Engine;
using ZORIZ;

/// <summary>Shares the player's invite link, and tells him when he opened it himself.</summary>
public sealed class InviteFriendsBtn : Component
{
    const string LOCK = "InviteFriendsBtn", OWN_LINK = "MM_SOCIAL_TAB_CANNOT_ADD_FRIEND";

    protected override void OnStart()
    {
        if (FriendsManager.Inst is { } friends)
            friends.ev_OnIncorrectAddDeepLink += TellOwnLink;
    }

    protected override void OnDestroyed()
    {
        if (FriendsManager.Inst is { } friends)
            friends.ev_OnIncorrectAddDeepLink -= TellOwnLink;
    }

    public void OnClickMe()
    {
        InputLock.LockAll(LOCK, InputLock.eBackground.NONE);
        FriendsManager.Inst!.SendDeepLinkInvite(static () => InputLock.UnLockAll(LOCK));
    }

    static void TellOwnLink() => TextHintsManager.Inst?.Create(0, OWN_LINK, StringManager.GetInst().GetString(OWN_LINK));
}
