namespace GameEventsPlayer;

/// <summary>Records and plays what a turn does, in its time.</summary>
public sealed class SimulationPlayer : EventsPlayer
{
    protected override void CreateWorkers(IWorkersStack workersStack) => WorkerInitializer.InitDefault(workersStack);
    protected override ITurnContainer CreateTurnContainer() => new TurnContainerSimulation();
    protected override IPlayer CreatePlayer() => new Player();
    protected override ISimulationTime? CreateSimulationTime() => new SimulationTime();
}
