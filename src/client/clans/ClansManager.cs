using Clans;
using NetWork;
using Prof;
using ProfConfig;
using ProfEvents;
using RTimeStamp;
using Season;

/// <summary>The player's clan. Nobody can be in one yet.</summary>
public sealed partial class ClansManager : IClansManager
{
    public static IClansManager Inst { get; } = new ClansManager();

    public bool pr_IsInitComplete => true;
    public IClanDynamic? pr_ClanDynamic => null;
    public IClanInbox pr_ClanInbox { get; private set; } = null!;
    public event Action? ev_OnJoinedToClan { add { } remove { } }
    public event dOnLeaveClan? ev_OnLeaveClan { add { } remove { } }

    public void Init(INet net, IProfileWrite prof, IClansConf conf, IQM_Events evManager, ICloudTimeStamp cloudTimeStamp, ISeasons seasons) =>
        pr_ClanInbox = new ClanInboxes(prof.pr_Clans, conf, seasons, cloudTimeStamp.GetTimeStamp);

    public void JoinClan(string clanId, string inviteContract, string text, Action<eJoinResult>? clbk) => clbk?.Invoke(eJoinResult.ERROR);
    public void LoadClanInfo(string clanId, dOnLoadClanInfoComplete clbk) => clbk(false, null);
    public void CreateClan(sClanData clanData, Action? clbk) { }
    public void LeaveClan(Action<bool>? clbk) => clbk?.Invoke(false);
    public void LoadTop(string country, dOnClansLoadTopComplate clbk) => clbk([]);
    public void SetForcedUpdateMode(bool isForcedUpdateMode) { }

    public IFindToken FindClans(string clanName, string country, int memberCountIndex, int minRatingLimitation, bool isICanEnter, int limit,
        dOnClansLoadTopComplate? iterationClbk, dOnClansLoadTopComplate? onCompleteClbk) => FindDefaultClans(limit, iterationClbk, onCompleteClbk);

    public IFindToken FindDefaultClans(int limit, dOnClansLoadTopComplate? iterationClbk, dOnClansLoadTopComplate? onCompleteClbk)
    {
        onCompleteClbk?.Invoke([]);
        return new NoSearch();
    }

    sealed class NoSearch : IFindToken
    {
        public bool pr_IsComplete => true;
        public void Cancel() { }
    }
}
