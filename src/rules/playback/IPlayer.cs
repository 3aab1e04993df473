namespace GameEventsPlayer;

/// <summary>Plays a recording frame by frame.</summary>
public interface IPlayer : ITurnVisitor
{
    /// <summary>Back to the first frame.</summary>
    void Reset();

    bool PlayNext(IWorkersStackWrite workerStack, out float nextIterationTime, Action<float>? onApplyIterationTime);
}
