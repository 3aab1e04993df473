namespace GameModel;

/// <summary>Whether the player's turn ends after this simulation.</summary>
public readonly struct sModelSimulateQuestionsResult(bool isEndUserTurn)
{
    public bool pr_IsEndUserTurn { get; } = isEndUserTurn;
}
