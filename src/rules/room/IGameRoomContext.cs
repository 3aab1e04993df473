using BattleObservers;
using BattleRec;
using GameEventsPlayer;
using GameModel;
using PatternState;
using Prof;
using ProfConfig;

namespace GameRoom;

/// <summary>What the states of a room share.</summary>
public interface IGameRoomContext : IStateContext
{
    /// <summary>Makes everything new that belongs to one battle; the players stay seated.</summary>
    void Reset();

    IGameRoom_forStates pr_GameRoom { get; }
    IPlayersManager pr_PlayersManager { get; }
    IGameData pr_GameData { get; }
    IModel pr_Model { get; }

    /// <summary>Records what happens in the battle.</summary>
    IEventsPlayerServerside pr_SimulationEventsPlayer { get; }

    /// <summary>Records what stands on the field, and changes in a player's hand.</summary>
    IEventsPlayerServerside pr_MaskEventsPlayer { get; }

    IGoalManager pr_GoalManager { get; }

    /// <summary>The last minute has begun: killed cards give more mana.</summary>
    bool pr_IsDropManaInc { get; set; }

    IWaitingBattlePrimaryInit pr_WaitingForBattlePrimaryInit { get; set; }
    IQM_Config? pr_Config { get; set; }
    IBattleProfile? pr_Player_1_profile { get; set; }
    IBattleProfile? pr_Player_2_profile { get; set; }
    bool pr_IsOvertimeUsed { get; }
    void UseOvertime();
    IBattleRecorder pr_BattleRecorder { get; }
    IBattleObservers pr_BattleObservers { get; }
    IServerLogicProfiler pr_ServerLogicProfiler { get; }
}
