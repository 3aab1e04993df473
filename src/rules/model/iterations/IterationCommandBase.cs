namespace GameModel;

/// <summary>One step of a sequence. It can add further steps to the end of the sequence through the manager.</summary>
public interface IIterationCommand
{
    IterResult DoIt(IterationCommandManager manager);
}

/// <summary>Base class of the steps that an <see cref="IterationCommandManager"/> executes.</summary>
public abstract class IterationCommandBase : IIterationCommand
{
    IterationCommandManager? m_Manager;

    /// <summary>The queue that executes this step; not set before the step is executed.</summary>
    protected IterationCommandManager pr_Manager => m_Manager!;

    IterResult IIterationCommand.DoIt(IterationCommandManager manager)
    {
        m_Manager = manager;
        return DoIt();
    }

    protected abstract IterResult DoIt();
}
