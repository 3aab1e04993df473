using NetWork;

namespace BattleObservers;

/// <summary>Base class of the objects that send the messages of a battle to its spectators.</summary>
public abstract class BattleObserversBase : IBattleObservers
{
    readonly HashSet<IPlayer> m_Observers = [];
    readonly HashSet<IPlayer> m_ObserversCountList = [];
    IRoom_forBattleObservers? m_Room;
    IPlayer? m_Player1;
    IPlayer? m_Player2;
    bool m_IsActive = true;

    protected IRoom_forBattleObservers? Room => m_Room;

    protected virtual void OnInit() { }
    protected virtual void OnObserverExit(IPlayer observer) { }
    protected abstract void SendStaticModelPackageToObserver(IPlayer observer, NetMessage msg);
    protected abstract void SendPackageToAllObservers(NetMessage msg);

    public virtual void Init(IRoom_forBattleObservers room, IPlayer player1, IPlayer player2)
    {
        if (m_Room is not null)
            return;
        (m_Room, m_Player1, m_Player2) = (room, player1, player2);
        OnInit();
    }

    public virtual bool ConnectObserver(IPlayer observer) => ReConnectObserver(observer);

    public virtual bool ReConnectObserver(IPlayer observer)
    {
        if (m_Room is null)
            return false;
        if (m_Observers.Add(observer))
            observer.ev_OnGotMessage += OnGotMessage;
        SendStaticModelPackageToObserver(observer, m_Room.GetNetMessageWithStaticModel());
        return true;
    }

    public virtual void PushNetMessage(ePlayer player, NetMessage msg, bool isSendOnlyFromPlayer1)
    {
        if (m_Room is not null && m_IsActive && (player == ePlayer.PLAYER_1 || !isSendOnlyFromPlayer1))
            SendPackageToAllObservers(msg);
    }

    public virtual void SetActive(bool isActive) => m_IsActive = isActive;

    void OnGotMessage(NetMessage netMessage, IPlayer observer)
    {
        var msg = netMessage.To<eClientGameDataKey>();
        if (!msg.TryGet(eClientGameDataKey.MESSAGE_TYPE, out eClientGameMessageType type))
            return;
        switch (type)
        {
            case eClientGameMessageType.OBSERVER_ENTER:
                m_ObserversCountList.Add(observer);
                m_Room!.SetObserversCount(m_ObserversCountList.Count);
                break;
            case eClientGameMessageType.OBSERVER_EXIT:
                observer.ev_OnGotMessage -= OnGotMessage;
                m_Observers.Remove(observer);
                m_ObserversCountList.Remove(observer);
                m_Room!.SetObserversCount(m_ObserversCountList.Count);
                OnObserverExit(observer);
                break;
            case eClientGameMessageType.OBSERVER_FIRECRACKER when msg.TryGet(eClientGameDataKey.FIRECRACKER_PLAYER, out ePlayer player):
                var package = GameRoom.Messages.CreateFireCracker(player);
                m_Player1!.SendMessage(package);
                m_Player2!.SendMessage(package);
                SendPackageToAllObservers(package);
                break;
        }
    }
}
