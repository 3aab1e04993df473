using GameModel;

namespace GameEventsPlayer;

/// <summary>The list to which an <see cref="EventsPlayer"/> adds its workers. Each worker records and replays one type of event.</summary>
public interface IWorkersStack
{
    void Register(IWorker worker);
}

/// <summary>Access to the workers for their <see cref="EventsPlayer"/>. Each worker records and replays one type of event.</summary>
public interface IWorkersStackWrite : IWorkersStack
{
    void Activate();
    void Deactivate();
    void SendNodeToEvent(INode node);
    void InitServerside(ITurnContainer_forWorkers turnsContainer, ILogicEventManager evManager);
    void InitClientside(ILogicEventManager evManager);
}

/// <summary>Stores the workers of an <see cref="EventsPlayer"/>, and finds the one that replays a given event.</summary>
public sealed class WorkersStack : IWorkersStackWrite
{
    readonly List<IWorker> m_Workers = [];
    readonly IWorker?[] m_WorkersByType = new IWorker?[(int)eEventType._END];

    IWorker? Find(eEventType type) => (uint)type < (uint)m_WorkersByType.Length ? m_WorkersByType[(int)type] : null;

    public void Register(IWorker worker)
    {
        var type = worker.GetEventType();
        if (Find(type) is not null)
        {
            Assert.Check(false, $"IWorkerFactory.Register Event: {type} already contains");
            return;
        }
        m_WorkersByType[(int)type] = worker;
        m_Workers.Add(worker);
    }

    public void Activate()
    {
        foreach (var worker in m_Workers)
            worker.Activate();
    }

    public void Deactivate()
    {
        foreach (var worker in m_Workers)
            worker.Deactivate();
    }

    public void SendNodeToEvent(INode node)
    {
        if (Find(node.GetNodeType()) is { } worker)
            worker.SendNodeToEvent(node);
        else
            Assert.Check(false, $"IWorkersStackWrite.SendNode Not found worker for event node: {node.GetNodeType()}");
    }

    public void InitServerside(ITurnContainer_forWorkers turnsContainer, ILogicEventManager evManager)
    {
        foreach (var worker in m_Workers)
            worker.InitServerside(turnsContainer, evManager);
    }

    public void InitClientside(ILogicEventManager evManager)
    {
        foreach (var worker in m_Workers)
            worker.InitClientside(evManager);
    }
}
