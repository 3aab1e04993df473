using GameModel;

namespace GameEventsPlayer;

/// <summary>The workers of one player.</summary>
public interface IWorkersStack
{
    void Register(IWorker worker);
}

public interface IWorkersStackWrite : IWorkersStack
{
    void Activate();
    void Deactivate();
    void SendNodeToEvent(INode node);
    void InitServerside(ITurnContainer_forWorkers turnsContainer, ILogicEventManager evManager);
    void InitClientside(ILogicEventManager evManager);
}
