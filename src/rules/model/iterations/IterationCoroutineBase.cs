namespace GameModel;

/// <summary>Work written as one routine that pauses between its steps.</summary>
public interface IIterationCoroutine
{
    IterResult DoIteration();
}

public abstract class IterationCoroutineBase(IEnumerable<IterResult> steps) : IIterationCoroutine
{
    readonly IEnumerator<IterResult> m_Enumerator = steps.GetEnumerator();

    public IterResult DoIteration() => m_Enumerator.MoveNext() ? m_Enumerator.Current : IterConst.DO_NOTHING;
}
