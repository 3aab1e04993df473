/// <summary>Tells who follows his own invitation.</summary>
public sealed class InviteFriendNotif : Component
{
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

    static void TellOwnLink() => TextHintsManager.TellInMenu("MM_SOCIAL_TAB_CANNOT_ADD_FRIEND");
}
