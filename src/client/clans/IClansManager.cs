using Clans;
using NetWork;
using ProfEvents;
using RTimeStamp;
using Season;

public enum eJoinResult
{
    JOIN_SUCCESS = 0,

    /// <summary>Somebody in the clan decides.</summary>
    JOIN_REQUEST = 1,

    BANNED = 2,
    ERROR = 3,
}

/// <param name="isKickOffFromClan">False when the player wanted to go.</param>
public delegate void dOnLeaveClan(bool isKickOffFromClan);
public delegate void dOnLoadClanInfoComplete(bool isSuccess, IClanInfoBase? clanInfo);
public delegate void dOnClansLoadTopComplate(IClanHeaderRating[] headers);

/// <summary>A search that can be called off; then nothing more comes from it.</summary>
public interface IFindToken
{
    bool pr_IsComplete { get; }
    void Cancel();
}

public interface IClansManager
{
    /// <summary>The clan, if there is one, has answered.</summary>
    bool pr_IsInitComplete { get; }

    /// <summary>Null without a clan.</summary>
    IClanDynamic? pr_ClanDynamic { get; }

    IClanInbox pr_ClanInbox { get; }
    event dOnLeaveClan? ev_OnLeaveClan;
    event Action? ev_OnJoinedToClan;
    void Init(INet? net, IProfileWrite prof, IClansConf conf, IQM_Events? evManager, ICloudTimeStamp cloudTimeStamp, ISeasons seasons);

    /// <param name="clbk">Called when the clan stands; not when it could not be founded.</param>
    void CreateClan(sClanData clanData, Action? clbk);

    /// <param name="inviteContract">What came with an invitation; empty without one.</param>
    /// <param name="text">Said to those who decide.</param>
    void JoinClan(string clanId, string inviteContract, string text, Action<eJoinResult>? clbk);

    void LeaveClan(Action<bool>? clbk);
    void LoadClanInfo(string clanId, dOnLoadClanInfoComplete clbk);

    /// <param name="country">Empty for the whole world.</param>
    void LoadTop(string country, dOnClansLoadTopComplate clbk);

    /// <param name="iterationClbk">Gets each page's new clans.</param>
    /// <param name="onCompleteClbk">Gets them all at the end.</param>
    IFindToken FindClans(string clanName, string country, int memberCountIndex, int minRatingLimitation, bool isICanEnter, int limit,
        dOnClansLoadTopComplate? iterationClbk, dOnClansLoadTopComplate? onCompleteClbk);

    /// <summary>Clans to recommend.</summary>
    IFindToken FindDefaultClans(int limit, dOnClansLoadTopComplate? iterationClbk, dOnClansLoadTopComplate? onCompleteClbk);

    /// <summary>News come more often while the player looks at the chat.</summary>
    void SetForcedUpdateMode(bool isForcedUpdateMode);
}
