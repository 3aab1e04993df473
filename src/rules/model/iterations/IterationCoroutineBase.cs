namespace GameModel;

/// <summary>A sequence of steps that is written as an iterator method. Each call of <see cref="DoIteration"/> executes the next step.</summary>
public interface IIterationCoroutine
{
    IterResult DoIteration();
}

/// <summary>Base class for executing an iterator method, one step at a time.</summary>
/// <param name="steps">The result of the iterator method. Each item is the result of one step, which is executed when the item is requested.</param>
public abstract class IterationCoroutineBase(IEnumerable<IterResult> steps) : IIterationCoroutine
{
    readonly IEnumerator<IterResult> m_Enumerator = steps.GetEnumerator();

    public IterResult DoIteration() => m_Enumerator.MoveNext() ? m_Enumerator.Current : IterConst.DO_NOTHING;
}
