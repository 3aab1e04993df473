using Clans;
using NetWork;
using Quillmark.Tests.Client.Starting;
using RTimeStamp;
using Season;

namespace Quillmark.Tests.Client.ClanLife;

/// <summary>Simulates another player in the same world, with only a connection to the host instead of a whole game.</summary>
sealed class ClanMate
{
    readonly StartedGame m_Game;

    public readonly PIONetwork.PIOConnection Connection;
    public readonly ProfilerClans Profile = new(CloudTimeStamp.Inst!.pr_CounterTimeStamp);
    public readonly ClansManager.ClanInboxes Inbox;
    public ClansManager.ClanDynamic Clan = null!;
    public IRoom Room = null!;

    public ClanMate(StartedGame game, string name)
    {
        (m_Game, Name, Connection) = (game, name, game.ConnectFriend(name));
        ((IProfilerSystem)Profile).Init(new PIODataObject(), null!);
        game.Host.Store.Change(Tables.USERS, Id, static profile =>
        {
            (profile["user_rating"], profile["user_rating_season"]) = (800, Seasons.pr_Season);
            return profile;
        });
        Inbox = new(Profile, Conf, static _ => { }, Seasons, CloudTimeStamp.Inst!.GetTimeStamp);
    }

    public string Name { get; }
    public string Id => Connection.GetConnectionUserId();

    static IClansConf Conf => GameConfig.pr_Clans;
    public static Seasons Seasons => new(CloudTimeStamp.Inst!.pr_CounterTimeStamp, GameConfig.pr_SeasonConfig);

    public ClanUser Me => new(Id, Name, eAvatar.QUEEN, 800, eClanMemberRole.MEMBER, CloudTimeStamp.Inst!.GetTimeStamp(), Seasons.pr_Season, Seasons, CloudTimeStamp.Inst!.GetTimeStamp);

    public void Open(string clanId, bool isJoined)
    {
        IRoom? room = null;
        Connection.CreateInfinityRoom(clanId, RoomTypes.CLAN, new RoomSearchData(), false, ePingPongPriority.LOW, opened => room = opened);
        m_Game.RunUntil(() => room is not null);
        Room = room!;
        Clan = new(Room, Profile, Id, isJoined, Inbox, CloudTimeStamp.Inst!, Conf, Seasons);
        if (isJoined)
            m_Game.RunUntil(() => Clan.pr_IsInit);
    }

    public eJoinResult Join(string clanId, string contract = "")
    {
        Open(clanId, false);
        eJoinResult? result = null;
        Clan.TryJoin(Me, contract, "Let me in", answer => result = answer);
        m_Game.RunUntil(() => result is not null && (result != eJoinResult.JOIN_SUCCESS || Clan.pr_IsInit));
        return result!.Value;
    }

    public string CreateClan(string name, eClanType type = eClanType.BY_INVITE)
    {
        IClanHeader? clan = null;
        Connection.GetUtils()!.CreateClan(new ClanCreateRequest(Me, name, "", type, new(), 0, "--"), Seasons, (_, header) => clan = header);
        m_Game.RunUntil(() => clan is not null);
        Open(clan!.pr_ClanId, true);
        return clan.pr_ClanId;
    }

    /// <summary>Loads all changes in the clan up to now.</summary>
    public void Sync()
    {
        m_Game.RunUntil(Clan.TryPing);
        var isNext = false;
        m_Game.RunUntil(() => isNext || (isNext = Clan.TryPing()));
    }
}
