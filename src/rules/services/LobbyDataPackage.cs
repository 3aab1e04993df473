namespace NetWork;

/// <summary>The services that a player can request from his lobby room.</summary>
public enum eLobbyWorkerKey
{
    TIME = 0,
    FIND_USER_ID_BY_SOCIAL_ID = 1,
    REMOVE_ME = 2,
    CLIENT_IP = 3,
    RATING_CLEANER = 4,
    PURCHASE = 5,
    SET_WATCH_BATTLE_WORKER = 6,
    CLAN_CREATE_WORKER = 7,
    GET_MY_DEEP_LINK_TOKEN = 8,
    HAND_SHAKE_BY_DEEP_LINK = 9,
    REMOVE_DEEP_LINK_FRIEND = 10,
    MIGRATE_TO_ANOTHER_ACCOUNT = 11,
    LINK_CODE_GENERATE = 12,
    LINK_CODE_PROC = 13,
}

/// <summary>A message between a player and his lobby room.</summary>
public interface ILobbyDataPackage
{
    NetMessage Serialize();
    NetMessage? pr_Worker { get; set; }
    NetMessage? pr_Invite { get; set; }

    /// <summary>Number of the request. The answer has the same number. A request that was sent twice gets two answers.</summary>
    uint? pr_Number { get; set; }
}

/// <summary>
/// A message between a player and his lobby room. It contains requests or answers, or a message about a friend's challenge.
/// </summary>
public class LobbyDataPackage : ILobbyDataPackage
{
    public enum eKey
    {
        WORKER = 0,
        INVITE = 1,
        NUMBER = 2,
    }

    public LobbyDataPackage() { }

    public LobbyDataPackage(NetMessage message)
    {
        var msg = message.To<eKey>();
        pr_Worker = msg.GetNetMessage(eKey.WORKER);
        pr_Invite = msg.GetNetMessage(eKey.INVITE);
        pr_Number = msg.TryGet(eKey.NUMBER, out uint number) ? number : null;
    }

    public virtual NetMessage? pr_Worker { get; set; }
    public virtual NetMessage? pr_Invite { get; set; }
    public virtual uint? pr_Number { get; set; }

    public virtual NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eKey>();
        if (pr_Worker is not null)
            msg.Set(eKey.WORKER, pr_Worker);
        if (pr_Invite is not null)
            msg.Set(eKey.INVITE, pr_Invite);
        if (pr_Number is { } number)
            msg.Set(eKey.NUMBER, number);
        return msg;
    }
}
