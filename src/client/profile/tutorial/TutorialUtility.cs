namespace Prof;

/// <summary>The player's progress in the tutorial, and the battle and the bot that come next.</summary>
public static class TutorialUtility
{
    /// <summary>The stored progress in the tutorial; null until the profile is loaded.</summary>
    public static IProfilerTutorialWrite? pr_Prof => ProfileManager.Inst is { pr_IsInit: true } manager ? manager.MyProf.pr_Tutorial : null;

    /// <summary>True if the player has completed the tutorial. Also true until his profile is loaded.</summary>
    public static bool IsComplete => pr_Prof is not { } tutorial || tutorial.pr_State.pr_State == eTutorialState.COMPLETE;

    /// <summary>Returns true if the game must start with a battle instead of the main menu, as it does for a new player.</summary>
    public static bool IsNeedToLoadGameSceneFirst() => pr_Prof?.pr_State.pr_State
        is eTutorialState.BATTLE_1 or eTutorialState.TUT1_BATTLE_1 or eTutorialState.TUT1_BATTLE_2 or eTutorialState.TUT2_BATTLE_1;

    /// <summary>Continues the tutorial with its second battle after the player has won the first one, which gives no reward.</summary>
    public static void GoToSecondBattle()
    {
        MyProf.pr_Tutorial.pr_State.pr_State = eTutorialState.TUT1_BATTLE_2;
        MyProf.pr_Tutorial.pr_WinsCount.Inc(1);
        MyProf.pr_Battle.ClearBattleScene();
    }

    /// <summary>Returns the bot for the next battle. In the tutorial it depends on the number of battles that the player has won.</summary>
    public static eBotMode GetBotMode()
    {
        if (IsComplete)
            return eBotMode.NORMAL_BOT;
        var wins = pr_Prof!.pr_WinsCount.pr_Value;
        return wins <= 6 ? eBotMode.TUTORIAL_1 + wins : eBotMode.NORMAL_BOT;
    }
}
