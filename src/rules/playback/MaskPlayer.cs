namespace GameEventsPlayer;

/// <summary>Records and replays events without timing, such as those that describe the current state of the field.</summary>
public sealed class MaskPlayer : EventsPlayer
{
    protected override void CreateWorkers(IWorkersStack workersStack) => WorkerInitializer.InitDefault(workersStack);
    protected override ITurnContainer CreateTurnContainer() => new TurnContainerMask();
    protected override IPlayer CreatePlayer() => new Player();
    protected override ISimulationTime? CreateSimulationTime() => null;
}
