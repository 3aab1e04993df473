namespace GameEventsPlayer;

/// <summary>The workers of all events that are recorded, in one table for each hub.</summary>
public static partial class WorkerInitializer
{
    public static void InitDefault(IWorkersStack workerStack)
    {
        foreach (var workers in (IWorker[][])[Bloodsuckers(), Cards(), CardStacks(), Cells(), Turns(), ManaContainers(), Ultimates(), HolidayObjects()])
        {
            foreach (var worker in workers)
                workerStack.Register(worker);
        }
    }
}
