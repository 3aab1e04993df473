/// <summary>Tells in the menu what has become of an invitation, or of a visit to a friend's world.</summary>
public sealed class InviteFriendNotif : Component
{
    const string OWN_LINK = "MM_SOCIAL_TAB_CANNOT_ADD_FRIEND";

    /// <summary>The menu may not be there yet.</summary>
    static string s_Waiting = "";

    public static void Tell(string textId) => s_Waiting = textId;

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

    protected override void OnFrame()
    {
        if (s_Waiting.Length == 0 || TextHintsManager.Inst is not { } hints || !InputLock.IsGuiEnabled())
            return;
        hints.Create(0, s_Waiting, StringManager.GetInst().GetString(s_Waiting));
        s_Waiting = "";
    }

    static void TellOwnLink() => Tell(OWN_LINK);
}
