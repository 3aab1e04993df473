namespace GameModel;

/// <summary>A queue of steps. Each call of <see cref="DoIteration"/> removes the next step and executes it.</summary>
public sealed class IterationCommandManager
{
    readonly Queue<IIterationCommand> m_Commands = new();

    public void Push(IIterationCommand cmd) => m_Commands.Enqueue(cmd);

    public IterResult DoIteration() => m_Commands.TryDequeue(out var command) ? command.DoIt(this) : IterConst.DO_NOTHING;
}
