namespace GameModel;

/// <summary>
/// The wait counter of one hook: after an answer of n iterations the hook rests for n calls.
/// A value that its owner keeps in a field of its own, never in a readonly one.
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

    public eTurnCommandResult DoIteration(Func<IterResult> clbk) => IsWaiting() ? eTurnCommandResult.SOME_WORK : Take(clbk());

    /// <summary>Lets one waiting iteration pass. With <see cref="Take"/> it does what <see cref="DoIteration"/> does, without a callback.</summary>
    public bool IsWaiting()
    {
        if (m_WaitingIterations < 1)
            return false;
        m_WaitingIterations--;
        return true;
    }

    /// <summary>Takes the answer of a step that was made because nothing was left to wait for.</summary>
    public eTurnCommandResult Take(IterResult result)
    {
        if (result.pr_IsDoNothing)
            return eTurnCommandResult.DO_NOTHING;
        m_WaitingIterations = result.pr_IterationsCount;
        return eTurnCommandResult.SOME_WORK;
    }

    public readonly IterResultManager CloneMe(int revisionNum) => new(revisionNum, m_WaitingIterations);

    public readonly bool IsCorrectRevision(int revisionNum) => m_RevisionNum == revisionNum;
}
