namespace GameModel;

/// <summary>The order in which the positions of the field are visited in an iteration.</summary>
public interface IDoIterationManager
{
    /// <summary>The card's position goes first from the next iteration on, until the running command ends.</summary>
    void BringToFront(ICard card);
}

public interface IDoIterationManagerWrite : IDoIterationManager
{
    eTurnCommandResult DoIteration(eTurnCommand commandType);
    void AfterIterations(eTurnCommand commandType);
    void ResetOrder();
    IDoIterationManagerWrite CloneMe(int revisionNum, ICardMatrixWrite cardsMatrix, ICellMatrixWrite cellsMatrix, ICloneCardsComparer cloneCardsComparer);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize(ICardsSerializer cardSerializer);
}
