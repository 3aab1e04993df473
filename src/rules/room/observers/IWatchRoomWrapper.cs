using NetWork;

namespace Game;

/// <summary>A watch room: a room on the backend through which friends watch a battle that runs in the game's own process.</summary>
public interface IWatchRoomWrapper
{
    string pr_RoomId { get; }
    void Init(IWatchBattleObserverWrapper observerWrapper);

    /// <summary>Sends a message to the spectators who already have the state of the battle.</summary>
    void SendDynamic(NetMessage message);

    void Dispose();
    void OnRemoveObserver(IPlayer player);
}

/// <summary>The part of a battle that its watch room uses to add spectators and to request the state of the battle.</summary>
public interface IWatchBattleObserverWrapper
{
    void ConnectObserver(IPlayer observer);
    void ReConnectObserver(IPlayer observer);
    NetMessage GetNetMessageWithStaticModel();
}
