namespace GameModel;

/// <summary>Access to the state of one simulation for cards and special cells.</summary>
public interface ITurnContext
{
    ILogicEventManager GetTurnEventManager();
    bool IsSomeActionWasInTurn();
    ePlayer GetCurTurnPlayer();
}

/// <summary>Access to the state of one simulation for its commands, which store results here for later commands.</summary>
public interface ITurnContext_forCommands : ITurnContext
{
    void SetIsSomeActionsWasInTurn();
    void SetMovingCards(IMovingCard[] cards);
    IMovingCard[] GetMovingCards();
    void SetCanAddMissingCards(bool isCanAddMissingCards);
    bool IsCanAddMissingCards();
    /// <summary>True if the player's turn ends with this simulation.</summary>
    bool pr_IsEndUserTurn { get; set; }
}

/// <summary>The state of one simulation: the player whose turn it is, and the results of its commands.</summary>
public sealed class TurnContext(ILogicEventManager turnEventManager, ePlayer curTurnPlayer) : ITurnContext_forCommands
{
    bool m_IsSomeActionsWasInTurn;
    IMovingCard[] m_MovingCards = [];
    bool m_IsCanAddMissingCards = true;

    public ILogicEventManager GetTurnEventManager() => turnEventManager;
    public bool IsSomeActionWasInTurn() => m_IsSomeActionsWasInTurn;
    public ePlayer GetCurTurnPlayer() => curTurnPlayer;
    public void SetIsSomeActionsWasInTurn() => m_IsSomeActionsWasInTurn = true;
    public void SetMovingCards(IMovingCard[] cards) => m_MovingCards = cards;
    public IMovingCard[] GetMovingCards() => m_MovingCards;
    public void SetCanAddMissingCards(bool isCanAddMissingCards) => m_IsCanAddMissingCards = isCanAddMissingCards;
    public bool IsCanAddMissingCards() => m_IsCanAddMissingCards;
    public bool pr_IsEndUserTurn { get; set; }
}
