using GameRoom;
using NetWork;

namespace Game;

/// <summary>The room of a battle, as everything outside it sees it.</summary>
public interface IGameRoomWrapper
{
    eOpponentType pr_OpponentType { get; }
    void Send(NetMessage message);

    /// <summary>Messages of a channel that came before its first observer are delivered to it now.</summary>
    void OnGotMessage_add(eGameMessagePacker channel, dOnGotMessage observer);
    void OnGotMessage_del(dOnGotMessage observer);

    eRoomState GetState();
    event Action<eRoomState>? ev_OnChangeRoomState;
    string pr_RoomId { get; }

    /// <summary>The scenes with the pictures that this battle needs. -1 is the player's own arena.</summary>
    string[] GetResourcesNames(bool isTraining, int customArenaNum);

    /// <summary>By these a tutorial steers its battle; none where the room is elsewhere.</summary>
    TutorialSwitches? pr_TutorialSwitches => null;

    void Dispose();
    void LogicalReconnect();

    /// <summary>The room runs in this process.</summary>
    bool pr_IsVirtual { get; }
}
