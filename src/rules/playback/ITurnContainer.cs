namespace GameEventsPlayer;

/// <summary>A recording.</summary>
public interface ITurnContainer
{
    /// <summary>What there is to show of one that was read.</summary>
    int pr_EventsCount { get; }

    void Clear();
    void Deserialize(NetMessage netMessage);
    NetMessage Serialize();
    void ApplyVisitor(ITurnVisitor visitor);
}

/// <summary>How a recording grows.</summary>
public interface ITurnContainer_forWorkers
{
    void PushEvent(INode node);

    /// <summary>Opens a command whose working iterations take so many seconds each.</summary>
    void AppCommand(float iterationTime);

    void AppIteration();
    void AppIterationResult(bool isSomeWorkDone);
}

public interface ITurnContainer_forVisitors
{
    /// <summary>Takes the event out once the visit is over.</summary>
    void RemoveNode(INode node);
}
