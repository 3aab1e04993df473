/// <summary>What a battle brings; it reaches the profile in the main menu.</summary>
public interface IBattleFinalReward
{
    /// <summary><see cref="eChest._END"/> for none.</summary>
    eChest pr_Chest { get; }
    BattleFinalReward.eChestRewardState pr_ChestState { get; }
    int pr_Sculs { get; }
    int pr_Gold { get; }

    /// <summary>Below 0 for a defeat.</summary>
    int pr_Rating { get; }

    // A dead heat is neither.
    bool pr_IsWin { get; }
    bool pr_IsLose { get; }

    bool pr_IsTrainig { get; }

    /// <summary>The bot that the next one is chosen after; empty to keep the last.</summary>
    string pr_BotId { get; }
}
