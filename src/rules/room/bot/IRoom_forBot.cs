using GameModel;
using Prof;
using ProfConfig;

namespace GameRoom;

/// <summary>What a battle's room lends to its bot.</summary>
public interface IRoom_forBot
{
    /// <summary>Runs the action once, after the time.</summary>
    NetWork.ITimer ScheduleCallback(int milliseconds, Action clbk);
    bool pr_IsNeedToUseSmiles { get; }

    /// <summary>The room's own model, for what the events do not tell.</summary>
    IModel pr_Model { get; }
    IQM_Config pr_Config { get; }

    /// <summary>A source of the bot's own, so that its choices never move the battle's.</summary>
    IRandom CreateRandom();

    /// <summary>The streams of the user at this device.</summary>
    IProfilerRandomRead pr_ProfileRandom { get; }
}
