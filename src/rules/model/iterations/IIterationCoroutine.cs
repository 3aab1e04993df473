namespace GameModel;

/// <summary>Work written as one routine that pauses between its steps.</summary>
public interface IIterationCoroutine
{
    IterResult DoIteration();
}
