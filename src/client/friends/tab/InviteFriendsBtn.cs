/// <summary>Shares the player's invite link.</summary>
public sealed class InviteFriendsBtn : Component
{
    const string LOCK = "InviteFriendsBtn";

    public void OnClickMe()
    {
        InputLock.LockAll(LOCK, InputLock.eBackground.NONE);
        FriendsManager.Inst!.SendDeepLinkInvite(static () => InputLock.UnLockAll(LOCK));
    }
}
