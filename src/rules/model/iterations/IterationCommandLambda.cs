namespace GameModel;

public sealed class IterationCommandLambda(Func<IterResult> func) : IterationCommandBase
{
    protected override IterResult DoIt() => func();
}
