namespace DeepLinking;

/// <summary>The invite link with which the player has last opened the game: the public id of the friend who sent it, and a token.</summary>
public interface IDeepLink
{
    /// <summary>True if the last link was a complete invite link.</summary>
    bool pr_IsDeepLink { get; }

    /// <summary>Number of the invite link. It increases with each new one.</summary>
    int pr_DeepLinkId { get; }

    string pr_InvitePublicId { get; }
    string pr_InviteToken { get; }
}
