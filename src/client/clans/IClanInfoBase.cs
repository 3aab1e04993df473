using Clans;

/// <summary>What anybody can know of a clan.</summary>
public interface IClanInfoBase
{
    bool pr_IsMyClan { get; }
    IClanHeaderRating pr_Header { get; }
    event Action? ev_OnUpdateHeader;

    /// <summary>Null for who is no member.</summary>
    IClanUser? GetUser(string userId);

    IClanUserExt[] pr_Users { get; }
    event Action? ev_OnUpdateUsers;
    IClanChest pr_ClanChest { get; }
    event Action? ev_OnUpdateChest;
    string pr_ClanDescription { get; }
    event Action? ev_OnUpdateDescription;
    bool IsUserOnline(string userId);
}
