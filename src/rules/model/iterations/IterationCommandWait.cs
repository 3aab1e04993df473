namespace GameModel;

public sealed class IterationCommandWait(IterResult waitIterations) : IterationCommandBase
{
    protected override IterResult DoIt() => waitIterations;
}
