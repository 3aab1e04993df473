using System.Globalization;
using Game;
using Prof;
using ProfConfig;
using static ProfEvents.BattleComplateEvent;

/// <summary>
/// No room outside this device remembers a battle with a bot. Until its reward is taken, the device itself does: who quits
/// the game in mid-battle has lost, who quits after it still gets what he won.
/// </summary>
public interface IPlayWithBot
{
    void MarkAsStarted();

    /// <summary>From now on the result counts, not the quitting.</summary>
    void MarkAsFinished(eBattleState state, int sculls, int opponentRating, string botId, int arena);

    /// <summary>Once the reward is in the stored profile.</summary>
    void UnMark();

    /// <summary>What a battle of an earlier run still brings; null when none was left. Each call works it out anew.</summary>
    IBattleFinalReward? pr_Reward { get; }
}

public sealed class PlayWithBot : IPlayWithBot
{
    const string KEY = "PLAY_WITH_BOT";
    const string RESULT_KEY = "PLAY_WITH_BOT_RESULT";

    public static IPlayWithBot Inst { get; } = new PlayWithBot();

    static bool IsMarked => Pm.GetInt(KEY, 0) == 1;

    public void MarkAsStarted()
    {
        if (!TutorialUtility.IsComplete)
            return;
        Pm.DeleteKey(RESULT_KEY);
        Pm.SetInt(KEY, 1);
        Pm.SaveData();
    }

    public void MarkAsFinished(eBattleState state, int sculls, int opponentRating, string botId, int arena)
    {
        if (!IsMarked)
            return;
        Pm.SetString(RESULT_KEY, string.Create(CultureInfo.InvariantCulture, $"{(int)state} {sculls} {opponentRating} {arena} {botId}"));
        Pm.SaveData();
    }

    public void UnMark()
    {
        if (!IsMarked)
            return;
        Pm.DeleteKey(KEY);
        Pm.DeleteKey(RESULT_KEY);
        Pm.SaveData();
    }

    public IBattleFinalReward? pr_Reward => !IsMarked ? null : ReadResult() ?? new Reward();

    static IBattleFinalReward? ReadResult()
    {
        var parts = Pm.GetString(RESULT_KEY, "").Split(' ', 5);
        var numbers = new int[4];
        for (var i = 0; i < numbers.Length; i++)
            if (parts.Length != 5 || !int.TryParse(parts[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return new BattleFinalReward((eBattleState)numbers[0], numbers[1], numbers[2], false, parts[4], numbers[3]);
    }

    /// <summary>The defeat of one who ran away.</summary>
    sealed class Reward : IBattleFinalReward
    {
        public eChest pr_Chest => eChest._END;
        public BattleFinalReward.eChestRewardState pr_ChestState => BattleFinalReward.eChestRewardState.WITHOUT_CHEST;
        public int pr_Sculs => 0;
        public int pr_Gold => 0;
        public bool pr_IsWin => false;
        public bool pr_IsLose => true;
        public bool pr_IsTrainig => false;
        public string pr_BotId => "";

        public int pr_Rating
        {
            get
            {
                var profile = ProfileManager.Inst!.MyProf;
                var rating = profile.pr_RatingProfile.pr_Rating;
                var points = new MatchmakingCalculatorPoints(ProfileConfigManager.Inst!.pr_Conf!.pr_Matchmaking, rating, rating, profile.pr_User.pr_UserArena.pr_Value);
                return -Math.Min(rating, points.pr_LosesPtsPlayerA);
            }
        }
    }
}
