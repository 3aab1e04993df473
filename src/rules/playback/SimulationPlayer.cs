namespace GameEventsPlayer;

/// <summary>Records and replays the events of a turn with their timing.</summary>
public sealed class SimulationPlayer : EventsPlayer
{
    protected override void CreateWorkers(IWorkersStack workersStack) => WorkerInitializer.InitDefault(workersStack);
    protected override ITurnContainer CreateTurnContainer() => new TurnContainerSimulation();
    protected override IPlayer CreatePlayer() => new Player();
    protected override ISimulationTime? CreateSimulationTime() => new SimulationTime();
}
