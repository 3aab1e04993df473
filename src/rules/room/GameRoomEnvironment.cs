using BattleObservers;
using GameModel;
using Prof;
using ProfConfig;

namespace GameRoom;

/// <summary>
/// Everything that the room of a battle takes from outside. Each room has its own, so rooms of many players can run side
/// by side, on threads of their own.
/// </summary>
public abstract class GameRoomEnvironment
{
    /// <summary>Measures the battle's clocks and dates its record.</summary>
    public virtual TimeProvider pr_Clock => TimeProvider.System;

    /// <summary>For the people who develop the game.</summary>
    public virtual void Log(string text) { }

    /// <summary>A new source of chance, independent of all others.</summary>
    public virtual ModelRandom CreateRandom() => new();

    /// <summary>The configuration that this battle is played by.</summary>
    public abstract IQM_Config pr_Config { get; }

    public abstract void LoadUserProfile(string userId, IQM_Config config, Action<IBattleProfile> clbk);

    /// <summary>The streams of the user at this device, for his bots.</summary>
    public abstract IProfilerRandomRead pr_ProfileRandom { get; }

    /// <summary>Levels that both players get instead of their own; null when they keep those.</summary>
    public virtual CustomCardsLvls? GetCustomCardsLvls(IQM_Config config, IWaitingBattlePrimaryInit init) => null;

    /// <summary>Where finished battles are kept; null when they are not.</summary>
    public virtual BattleArhive.IRecorder? pr_BattleArhive => null;

    /// <summary>Where the players find the result should they miss the end; null when nobody keeps it for them.</summary>
    public virtual IBattleMailbox? pr_Mailbox => null;

    /// <summary>Who shows the battle to others.</summary>
    public virtual IBattleObservers CreateBattleObservers() => new BattleObservers_client(pr_WatchRoom);

    public WatchRoomSlot pr_WatchRoom { get; } = new();

    public virtual ITutorial_forRoom pr_Tutorial => ITutorial_forRoom.NONE;
    public TutorialSwitches pr_TutorialSwitches { get; } = new();

    /// <summary>Without it nobody chooses places for cards; null where nobody may.</summary>
    public virtual string? pr_OrderCardInitToken => OCardInit.OrderCardInitPacker.TOKEN;

    /// <summary>Clients play their own moves ahead, on a model that this room sends them.</summary>
    public virtual bool pr_IsSendModel => false;
}
