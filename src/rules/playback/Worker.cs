using GameModel;

namespace GameEventsPlayer;

/// <summary>Records and replays one type of event.</summary>
public interface IWorker
{
    void Activate();
    void Deactivate();
    void InitServerside(ITurnContainer_forWorkers turnsContainer, ILogicEventManager evManager);
    void InitClientside(ILogicEventManager evManager);
    void SendNodeToEvent(INode node);
    void Dispose();
    eEventType GetEventType();
}

/// <summary>Base class of the workers, each of which records and replays one type of event.</summary>
public abstract class Worker(eEventType eventType) : IWorker
{
    bool m_IsDispose;
    bool m_IsServerside;
    ITurnContainer_forWorkers? m_TurnContainer;
    ILogicEventManager? m_EventManager;

    public bool IsActive { get; private set; }

    /// <summary>The recording to which the worker adds events; null when replaying.</summary>
    public ITurnContainer_forWorkers TurnContainer => m_TurnContainer!;

    public eEventType GetEventType() => eventType;

    public void InitServerside(ITurnContainer_forWorkers turnsContainer, ILogicEventManager evManager)
    {
        m_IsServerside = true;
        m_TurnContainer = turnsContainer;
        m_EventManager = evManager;
    }

    public void InitClientside(ILogicEventManager evManager)
    {
        m_IsServerside = false;
        m_EventManager = evManager;
    }

    public void Activate()
    {
        if (IsActive)
            return;
        IsActive = true;
        if (m_IsServerside)
            ConnectToEventManagerServerside(m_EventManager!);
    }

    public void Deactivate()
    {
        if (!IsActive)
            return;
        IsActive = false;
        if (m_IsServerside)
            DisconnectFromEventManagerServerside(m_EventManager!);
    }

    public void SendNodeToEvent(INode node)
    {
        Assert.Check(!m_IsServerside, "IWorker.SendNodeToEvent Incorrect behavior");
        SendNodeToEventClientside(m_EventManager!, node);
    }

    public void Dispose()
    {
        if (m_IsDispose)
            return;
        m_IsDispose = true;
        if (m_IsServerside)
            DisconnectFromEventManagerServerside(m_EventManager!);
    }

    protected abstract void ConnectToEventManagerServerside(ILogicEventManager evManager);
    protected abstract void DisconnectFromEventManagerServerside(ILogicEventManager evManager);
    protected abstract void SendNodeToEventClientside(ILogicEventManager evManager, INode node);
}
