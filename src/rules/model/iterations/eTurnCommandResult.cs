namespace GameModel;

/// <summary>Whether the running command needs another iteration.</summary>
public enum eTurnCommandResult
{
    /// <summary>At least one object acted, or waits for its next step: the command needs another iteration.</summary>
    SOME_WORK = 0,
    /// <summary>No object has anything left to do.</summary>
    DO_NOTHING = 1,
}
