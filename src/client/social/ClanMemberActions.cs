/// <summary>Asks whether a member shall be one step lower. Clans can't do that yet.</summary>
public sealed class ClanConfirmDemoteWindow_behaviour
{
    public ClanConfirmDemoteWindow_behaviour(string memberId, string memberName, Action? onSuccessDemote) => ComingSoon.Tell();
}

/// <summary>Asks whether a member shall be one step higher. Clans can't do that yet.</summary>
public sealed class ClanConfirmPromoteWindow_behaviour
{
    public ClanConfirmPromoteWindow_behaviour(string memberId, string memberName, Action? onSuccessPromote) => ComingSoon.Tell();
}

/// <summary>Asks whether a member shall go. Clans can't do that yet.</summary>
public sealed class ClanConfirmKickedOutWindow_behavoiur
{
    public ClanConfirmKickedOutWindow_behavoiur(string memberId, string memberName, Action? onSuccessKick) => ComingSoon.Tell();
}

/// <summary>Invites a player into the own clan. Clans can't do that yet.</summary>
public sealed class InviteToClanWindow_behaviour
{
    public InviteToClanWindow_behaviour(string userId, Action<bool> onRequestSended) => ComingSoon.Tell();
}
