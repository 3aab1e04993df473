/// <summary>A friend as a row of a leaderboard.</summary>
public interface IFriendUser : IRatingProfile
{
    /// <summary>The picture's address; empty without one.</summary>
    string pr_AvatarImage { get; }

    /// <summary>Made by an invite link alone, so the friendship can be ended here.</summary>
    bool pr_IsDeepLinkFriend { get; }

    event Action? ev_OnUpdate;
}
