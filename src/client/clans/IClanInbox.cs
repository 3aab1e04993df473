using NetWork;

/// <summary>The player's notices from clans and new friends.</summary>
public interface IClanInbox
{
    /// <summary>Notices that were in the inbox at the last call of <see cref="MoveLatestInboxesToHistory_profModify"/>, the oldest first.</summary>
    IInbox[] pr_InboxesHistory { get; }

    /// <summary>Notices that have arrived since the last call of <see cref="MoveLatestInboxesToHistory_profModify"/>, the oldest first.</summary>
    IInbox[] pr_InboxesLatest { get; }
    event Action? ev_OnUpdateInbox;

    /// <summary>Moves the latest notices to <see cref="pr_InboxesHistory"/>. Changes the profile without saving it.</summary>
    void MoveLatestInboxesToHistory_profModify();

    /// <summary>Adds a notice that another player has opened the player's invite link and is his friend now.</summary>
    void PushAcceptDeepLinkInvite(string userName, DateTime dt);

    /// <summary>The notices that the inbox shows, the newest first. Messages from the leaders of other clans than the player's are left out.</summary>
    IInbox[] pr_Readable { get; }
}
