namespace GameModel;

/// <summary>The running turn, reachable only while it runs.</summary>
public interface ITurnContext
{
    ILogicEventManager GetTurnEventManager();
    bool IsSomeActionWasInTurn();
    ePlayer GetCurTurnPlayer();
}

public interface ITurnContext_forCommands : ITurnContext
{
    void SetIsSomeActionsWasInTurn();
    void SetMovingCards(IMovingCard[] cards);
    IMovingCard[] GetMovingCards();
    void SetCanAddMissingCards(bool isCanAddMissingCards);
    bool IsCanAddMissingCards();
    bool pr_IsEndUserTurn { get; set; }
}
