using GameModel;

namespace GameEventsPlayer;

/// <summary>Records and replays one kind of event.</summary>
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
