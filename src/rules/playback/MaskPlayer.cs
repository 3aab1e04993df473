namespace GameEventsPlayer;

/// <summary>Records and replays events that describe the state of the battle at one moment. They are replayed all at once.</summary>
public sealed class MaskPlayer : EventsPlayer
{
    protected override void CreateWorkers(IWorkersStack workersStack) => WorkerInitializer.InitDefault(workersStack);
    protected override ITurnContainer CreateTurnContainer() => new TurnContainerMask();
    protected override IPlayer CreatePlayer() => new Player();
    protected override ISimulationTime? CreateSimulationTime() => null;
}
