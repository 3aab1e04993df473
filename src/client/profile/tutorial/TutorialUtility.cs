namespace Prof;

/// <summary>Where the own player stands in the tutorials.</summary>
public static class TutorialUtility
{
    public static IProfilerTutorialWrite? pr_Prof => ProfileManager.Inst is { pr_IsInit: true } manager ? manager.MyProf.pr_Tutorial : null;

    /// <summary>Also before there is a profile.</summary>
    public static bool IsComplete => pr_Prof is not { } tutorial || tutorial.pr_State.pr_State == eTutorialState.COMPLETE;

    /// <summary>A new player fights before he sees the main menu.</summary>
    public static bool IsNeedToLoadGameSceneFirst() => pr_Prof?.pr_State.pr_State
        is eTutorialState.BATTLE_1 or eTutorialState.TUT1_BATTLE_1 or eTutorialState.TUT1_BATTLE_2 or eTutorialState.TUT2_BATTLE_1;

    /// <summary>The first battle of all brings nothing but the next one.</summary>
    public static void GoToSecondBattle()
    {
        var profile = MyProf;
        profile.pr_Tutorial.pr_State.pr_State = eTutorialState.TUT1_BATTLE_2;
        profile.pr_Tutorial.pr_WinsCount.Inc(1);
        profile.pr_Battle.ClearBattleScene();
    }

    /// <summary>The bot for the next battle: one of the tutorials' own after each tutorial battle won, up to the seventh.</summary>
    public static eBotMode GetBotMode()
    {
        if (IsComplete)
            return eBotMode.NORMAL_BOT;
        var wins = pr_Prof!.pr_WinsCount.pr_Value;
        return wins <= 6 ? eBotMode.TUTORIAL_1 + wins : eBotMode.NORMAL_BOT;
    }
}
