namespace DeepLinking;

/// <summary>The last invitation by a link.</summary>
public interface IDeepLink
{
    /// <summary>The last link seen was an invitation.</summary>
    bool pr_IsDeepLink { get; }

    /// <summary>Counts the invitations: another number is a new one.</summary>
    int pr_DeepLinkId { get; }

    string pr_InvitePublicId { get; }
    string pr_InviteToken { get; }
}
