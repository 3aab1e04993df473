namespace GameModel;

/// <summary>
/// The result of a step that an object takes in an iteration: either the number of iterations to wait before the next step, or
/// that there is nothing left to do (the default value).
/// </summary>
public readonly struct IterResult
{
    readonly bool m_IsWorking;
    readonly int m_IterationsCount;

    public IterResult(int iterationsCount)
    {
        m_IsWorking = true;
        m_IterationsCount = iterationsCount;
    }

    public bool pr_IsDoNothing => !m_IsWorking;
    public int pr_IterationsCount => m_IterationsCount;
}
