namespace GameModel;

/// <summary>
/// Delays the next step of an object: if a step returns n iterations, the next n calls are skipped. This is a mutable struct, so
/// it must not be stored in a readonly field.
/// </summary>
public struct IterResultManager
{
    readonly int m_RevisionNum;
    int m_WaitingIterations;

    public IterResultManager() => m_RevisionNum = 1;

    IterResultManager(int revisionNum, int waitingIterations)
    {
        m_RevisionNum = revisionNum;
        m_WaitingIterations = waitingIterations;
    }

    public eTurnCommandResult DoIteration(Func<IterResult> clbk) => TryWait() ? eTurnCommandResult.SOME_WORK : StoreResult(clbk());

    /// <summary>
    /// Returns true if the object still has to wait, and then reduces its waiting time by one iteration. Otherwise, the caller
    /// must execute the next step and pass the result to <see cref="StoreResult"/>.
    /// </summary>
    public bool TryWait()
    {
        if (m_WaitingIterations < 1)
            return false;
        m_WaitingIterations--;
        return true;
    }

    /// <summary>Stores the result of a step, which determines how long the object waits before the next one.</summary>
    public eTurnCommandResult StoreResult(IterResult result)
    {
        if (result.pr_IsDoNothing)
            return eTurnCommandResult.DO_NOTHING;
        m_WaitingIterations = result.pr_IterationsCount;
        return eTurnCommandResult.SOME_WORK;
    }

    public readonly IterResultManager CloneMe(int revisionNum) => new(revisionNum, m_WaitingIterations);

    public readonly bool IsCorrectRevision(int revisionNum) => m_RevisionNum == revisionNum;
}
