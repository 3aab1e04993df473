namespace GameModel;

/// <summary>Answer to <see cref="Model.dOnSimulateQuestions"/>: whether the player's turn ends with this simulation.</summary>
public readonly struct sModelSimulateQuestionsResult(bool isEndUserTurn)
{
    public bool pr_IsEndUserTurn { get; } = isEndUserTurn;
}
