/// <summary>Invites another player to the player's clan. In spite of its name, it opens no window.</summary>
public sealed class InviteToClanWindow_behaviour
{
    public InviteToClanWindow_behaviour(string userId, Action<bool> onRequestSended)
    {
        if (MyClan is { } clan)
            ClanRequest.Send("INVITE_USER", done => clan.Invite(userId, done), onRequestSended);
    }
}
