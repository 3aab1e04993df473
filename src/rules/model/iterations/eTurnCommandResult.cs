namespace GameModel;

public enum eTurnCommandResult
{
    /// <summary>The object acted or still waits: the running command needs another iteration.</summary>
    SOME_WORK = 0,
    DO_NOTHING = 1,
}
