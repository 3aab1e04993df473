using BattleObservers;
using GameModel;
using NetWork;
using Prof;
using ProfConfig;

namespace GameRoom;

/// <summary>A room as its states use it.</summary>
public interface IGameRoom_forStates
{
    GameRoomEnvironment pr_Environment { get; }
    void SetRoomInvisible();
    void SetRoomVisible();

    /// <summary>From now on the room hears that player.</summary>
    void SetListening(IPlayer player);

    /// <summary>Settles everything that the battle starts with.</summary>
    IGameRoomInitData GetInitData();

    void SetPlayerForDebugSystem(IPlayer player);

    /// <summary>Null until both players are known to it.</summary>
    DebugModelSystem.IUsersActionsRecorder? GetUsersActionsRecorder();

    NetWork.ITimer ScheduleCallback(int milliseconds, Action clbk);

    /// <summary>Runs it when the room has finished what it is doing.</summary>
    void Work(Action work);

    string pr_RoomName { get; }
    void LoadUserProfile(string userId, IQM_Config config, Action<IBattleProfile> clbk);
    void LoadConfigProfile(IProfileConfigRemoteModifier? configRemoteModifier, Action<IQM_Config> clbk);

    /// <summary><c>_END</c> when no bot plays.</summary>
    eBotMode pr_BotMode { get; }

    CustomCardsLvls? pr_CustomCardsLvls { get; }

    /// <summary>Where the finished battle is kept; null when it is not.</summary>
    BattleArhive.IRecorder? pr_BattleRecorder { get; }

    IRoom_forBattleObservers pr_RoomForObservers { get; }
    void OnGameIsOver(bool isPlayer2Win);
    void OnPlayer1SendSmile(eSmile smile);

    /// <summary>Whether the room was opened by that user.</summary>
    bool IsFatherOfTheRoom(string userId);
}
