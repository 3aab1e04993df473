namespace GameEventsPlayer;

public interface ISimulationTime : ITurnVisitor
{
    /// <summary>Seconds that playing the recording takes.</summary>
    float GetSimulationTime();
}
