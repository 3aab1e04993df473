using NetWork;

/// <summary>Notices of clans and friends. The oldest come first.</summary>
public interface IClanInbox
{
    /// <summary>What the player could already have seen.</summary>
    IInbox[] pr_InboxesHistory { get; }

    IInbox[] pr_InboxesLatest { get; }
    event Action? ev_OnUpdateInbox;

    /// <summary>Changes the profile without saving it.</summary>
    void MoveLatestInboxesToHistory_profModify();

    void PushAcceptDeepLinkInvite(string userName, DateTime dt);

    /// <summary>All but what the leaders of earlier clans have said, the newest first.</summary>
    IInbox[] pr_Readable { get; }
}
