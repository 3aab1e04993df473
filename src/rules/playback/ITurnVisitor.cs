namespace GameEventsPlayer;

/// <summary>Is led through a recording: each command, its iterations, their events.</summary>
public interface ITurnVisitor
{
    void Start(ITurnContainer_forVisitors turnContainer);
    void ProcessCommand(ITurnVisitorCommand command);
    void ProcessIteration(ITurnVisitorIteration iteration);
    void ProcessEventNode(INode node);
    void End();
}

public interface ITurnVisitorCommand
{
    /// <summary>Seconds that all iterations take together.</summary>
    float AllIterationsWorkTime { get; }

    /// <summary>Seconds that an iteration takes if it does any work.</summary>
    float IterationTime { get; }
}

public interface ITurnVisitorIteration
{
    bool IsSomeWorkDone { get; }

    /// <summary>How many times in a row it comes, with all its events.</summary>
    int Count { get; }
}
