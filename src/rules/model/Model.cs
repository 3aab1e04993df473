namespace GameModel;

public abstract partial class Model
{
    /// <summary>Asked after a simulation, with the cards that could still move: does the player's turn end?</summary>
    public delegate sModelSimulateQuestionsResult dOnSimulateQuestions(IMovingCard[] cards);
}
