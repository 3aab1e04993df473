namespace GameModel;

/// <summary>A step that calls a function.</summary>
public sealed class IterationCommandLambda(Func<IterResult> func) : IterationCommandBase
{
    protected override IterResult DoIt() => func();
}
