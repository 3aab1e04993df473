namespace GameEventsPlayer;

public interface ISimulationTime : ITurnVisitor
{
    /// <summary>Seconds that playing the recording takes.</summary>
    float GetSimulationTime();
}

/// <summary>Adds up how long a recording plays.</summary>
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
