namespace GameModel;

/// <summary>One step of a fixed sequence; it may push further steps through the manager.</summary>
public interface IIterationCommand
{
    IterResult DoIt(IterationCommandManager manager);
}
