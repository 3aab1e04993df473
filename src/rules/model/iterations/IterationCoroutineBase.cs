namespace GameModel;

public abstract class IterationCoroutineBase(IEnumerable<IterResult> steps) : IIterationCoroutine
{
    readonly IEnumerator<IterResult> m_Enumerator = steps.GetEnumerator();

    public IterResult DoIteration() => m_Enumerator.MoveNext() ? m_Enumerator.Current : IterConst.DO_NOTHING;
}
