using NetWork;

namespace ProfConfig;

/// <summary>The configuration record with the rules for finding opponents.</summary>
public sealed class MatchmakingConf() : ConfBase(NAME), IMatchmakingConf
{
    public const string NAME = "matchmaking";

    public int pr_MaxPtsValue => pr_MyDataObject.ForcedGetInt("max_pts_value");
    public int pr_Index => pr_MyDataObject.ForcedGetInt("index");

    IDataArray Amplitudes => pr_MyDataObject.Array("amplitude_trophy_for_searching_sec");

    public int pr_MaxSecondsSearch => Amplitudes.GetCount();

    public int GetAmplitudeTrophyForSearchingSec(int searchingSec)
    {
        var amplitudes = Amplitudes;
        var count = amplitudes.GetCount();
        Assert.Check(count > 0,
            "ProfConfig.MatchmakingConf.GetAmplitudeTrophyForSearchingSec arr.GetCount() == 0");
        return count == 0 ? 0 : amplitudes.ForcedGetInt(Math.Clamp(searchingSec - 1, 0, count - 1));
    }

    public (float from, float to) GetWinsInARow(int wins)
    {
        var pairs = pr_MyDataObject.Array("wins_in_a_row");
        var pair = pairs.ForcedGetDataObjectOrReturnEmpty(Math.Min(wins, pairs.GetCount() - 1));
        return (pair.ForcedGetFloat("from"), pair.ForcedGetFloat("to"));
    }

    public ISearchConf pr_Search => new SearchConf(pr_MyDataObject.Obj("search"));

    public float GetArenaPtsValueDecCorrect(int arena) =>
        pr_MyDataObject.GetDataObj("arena_pts_value_dec_correct")?.Get(arena.Digits(), 1f) ?? 1f;

    public int? GetArenaMinPtsValue(int arena) =>
        pr_MyDataObject.GetDataObj("arena_min_pts_value") is { } values && values.IsKeyExist(arena.Digits())
            ? values.ForcedGetInt(arena.Digits())
            : null;

    /// <summary>The settings of the search for an opponent.</summary>
    public sealed class SearchConf(IDataObject dataObject) : ISearchConf
    {
        public int pr_LimitRowsInSearchRequest => dataObject.ForcedGetInt("limit_rows_in_search_request");
        public int pr_LimitUsersToInvisible => dataObject.ForcedGetInt("limit_users_to_invisible");
        public int pr_WarmUsersCountFrom => dataObject.ForcedGetInt("warm_users_count_from");
        public int pr_WarmUsersCountTo => dataObject.ForcedGetInt("warm_users_count_to");
        public float pr_SerchRoomTimeoutLimit_s => dataObject.ForcedGetFloat("serch_room_timeout_limit_s");

        public float pr_WaitintConnectOpponentToRoom_s =>
            dataObject.ForcedGetFloat("waitint_connect_opponent_to_room_s");
    }
}
