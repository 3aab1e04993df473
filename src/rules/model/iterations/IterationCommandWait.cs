namespace GameModel;

/// <summary>A step that only waits.</summary>
public sealed class IterationCommandWait(IterResult waitIterations) : IterationCommandBase
{
    protected override IterResult DoIt() => waitIterations;
}
