namespace GameEventsPlayer;

/// <summary>Calculates the duration of a recording by visiting it.</summary>
public interface ISimulationTime : ITurnVisitor
{
    /// <summary>Duration of the recording when played, in seconds.</summary>
    float GetSimulationTime();
}

/// <summary>Calculates the duration of a recording by adding up the durations of its commands.</summary>
public sealed class SimulationTime : ISimulationTime
{
    float m_SimulationTime;
    bool m_IsCalculated;

    public float GetSimulationTime()
    {
        Assert.Check(m_IsCalculated, "ISimulationTime.GetSimulationTime m_IsCalculated");
        return m_SimulationTime;
    }

    public void Start(ITurnContainer_forVisitors turnContainer) => m_SimulationTime = 0;
    public void ProcessCommand(ITurnVisitorCommand command) => m_SimulationTime += command.AllIterationsWorkTime;
    public void ProcessIteration(ITurnVisitorIteration iteration) { }
    public void ProcessEventNode(INode node) { }
    public void End() => m_IsCalculated = true;
}
