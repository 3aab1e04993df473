namespace GameModel;

/// <summary>
/// The answer of one step: nothing left to do, or how many iterations to let pass before the next step.
/// The default value is the answer "nothing left to do".
/// </summary>
public readonly struct IterResult
{
    readonly bool m_IsWorking;
    readonly int m_IterartionsCount;

    public IterResult(int iterationsCount)
    {
        m_IsWorking = true;
        m_IterartionsCount = iterationsCount;
    }

    public bool pr_IsDoNothing => !m_IsWorking;
    public int pr_IterationsCount => m_IterartionsCount;
}
