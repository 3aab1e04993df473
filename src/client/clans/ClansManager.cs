using Clans;
using NetWork;
using Prof;
using ProfConfig;
using ProfEvents;
using RTimeStamp;
using Season;

public enum eJoinResult
{
    JOIN_SUCCESS = 0,
    JOIN_REQUEST = 1,
    BANNED = 2,
    ERROR = 3,
}

public interface IClanInfoBase
{
    /// <summary>The clan has another name or emblem.</summary>
    event Action? ev_OnUpdateHeader;

    event Action? ev_OnUpdateChest;

    bool pr_IsMyClan { get; }
    IClanHeaderRating pr_Header { get; }
    IClanChest pr_ClanChest { get; }

    /// <summary>Null for who is no member.</summary>
    IClanUser? GetUser(string userId);
}

public delegate void dOnLoadClanInfoComplete(bool isSuccess, IClanInfoBase? clanInfo);

/// <summary>The player's own clan, as it is now.</summary>
public interface IClanDynamic : IClanInfoBase
{
    /// <summary>The friendly battle of that message in the clan's chat has begun.</summary>
    void SendFriendlyBattleToProcess(uint blockId, Action<bool>? clbk);

    /// <summary>It is over and can be seen again.</summary>
    void SendFriendlyBattleToResult(uint blockId, string battleRecordId, Action<bool>? clbk);

    /// <summary>Tells the clan the player's rating, and the skulls that he has just won for its chest.</summary>
    void SyncScullsAndRating(int rating, int sculls, Action<bool>? clbk);

    /// <summary>Puts a recorded battle into the clan's chat. That takes a rest before the next one.</summary>
    void ShareBattle(string battleRecordId, string message, dOnBattleSharingResult? clbk);

    bool pr_IsPossibleShare { get; }

    /// <summary>Seconds.</summary>
    int pr_TimeToNextShare { get; }

    event Action<bool>? ev_OnUpdateShareState;
}

public interface IClansManager
{
    void Init(INet net, IProfileWrite prof, IClansConf conf, IQM_Events evManager, ICloudTimeStamp cloudTimeStamp, ISeasons seasons);

    /// <summary>The clan, if there is one, has answered.</summary>
    bool pr_IsInitComplete { get; }

    /// <summary>Null without a clan.</summary>
    IClanDynamic? pr_ClanDynamic { get; }

    IClanInbox pr_ClanInbox { get; }

    /// <param name="inviteContract">What came with an invitation; empty without one.</param>
    /// <param name="text">Said to those who decide.</param>
    void JoinClan(string clanId, string inviteContract, string text, Action<eJoinResult>? clbk);

    event Action? ev_OnJoinedToClan;

    /// <summary>True when the clan has thrown the player out.</summary>
    event Action<bool>? ev_OnLeaveClan;

    void LoadClanInfo(string clanId, dOnLoadClanInfoComplete clbk);
}

/// <summary>The player's clan. Nobody can be in one yet.</summary>
public sealed partial class ClansManager : IClansManager
{
    public static IClansManager Inst { get; } = new ClansManager();

    public bool pr_IsInitComplete => true;
    public IClanDynamic? pr_ClanDynamic => null;
    public IClanInbox pr_ClanInbox { get; private set; } = null!;
    public event Action? ev_OnJoinedToClan { add { } remove { } }
    public event Action<bool>? ev_OnLeaveClan { add { } remove { } }

    public void Init(INet net, IProfileWrite prof, IClansConf conf, IQM_Events evManager, ICloudTimeStamp cloudTimeStamp, ISeasons seasons) =>
        pr_ClanInbox = new ClanInboxes(prof.pr_Clans, conf, seasons, cloudTimeStamp.GetTimeStamp);

    public void JoinClan(string clanId, string inviteContract, string text, Action<eJoinResult>? clbk) => clbk?.Invoke(eJoinResult.ERROR);
    public void LoadClanInfo(string clanId, dOnLoadClanInfoComplete clbk) => clbk(false, null);
}
