namespace GameModel;

public abstract class IterationCommandBase : IIterationCommand
{
    IterationCommandManager? m_Manager;

    /// <summary>The queue that runs this step; known while it runs.</summary>
    protected IterationCommandManager pr_Manager => m_Manager!;

    IterResult IIterationCommand.DoIt(IterationCommandManager manager)
    {
        m_Manager = manager;
        return DoIt();
    }

    protected abstract IterResult DoIt();
}
