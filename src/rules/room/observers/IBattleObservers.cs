using NetWork;

namespace BattleObservers;

/// <summary>The people who watch a battle, as its room sees them.</summary>
public interface IBattleObservers
{
    void Init(IRoom_forBattleObservers room, IPlayer player1, IPlayer player2);

    /// <summary>False when nobody can watch yet.</summary>
    bool ConnectObserver(IPlayer observer);

    bool ReConnectObserver(IPlayer observer);

    /// <summary>Every package that the room sends to a player comes here too, one copy of it goes on.</summary>
    void PushNetMessage(ePlayer player, NetMessage msg, bool isSendOnlyFromPlayer1);

    void SetActive(bool isActive);
}

public interface IRoom_forBattleObservers
{
    void SetObserversCount(int count);

    /// <summary>The whole picture, for somebody who has just come.</summary>
    NetMessage GetNetMessageWithStaticModel();
}
