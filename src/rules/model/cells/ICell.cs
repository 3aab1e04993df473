namespace GameModel;

/// <summary>An effect that lies on a position, under whatever card stands there.</summary>
public interface ICell
{
    eCell GetCellType();
    int GetId();
    ePlayer GetPlayer();
    sPos GetPosition();
    bool IsBlockDamage();
    float GetDefaultDamage();
    NetMessage Serialize(ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
    void Deserialize(IModelContextWrite modelContext, ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}

public interface ICell_forCommands : ICell, IEventSimulateStaticCreation
{
    void Init(int id, int showIterationsCount, int cardLvl, ePlayer player, IModelContextWrite modelContext);
    void Dispose();
    void StartTurn();
    void EndTurn();
    eTurnCommandResult EndMainSimulationIteration();
    void StartCommand(eTurnCommand commandType);
    eTurnCommandResult DoIteration(eTurnCommand commandType);
    void EndCommand(eTurnCommand commandType);
    bool IsCanMoveFromMe(ICard card);
    bool IsCanMoveToMe(ICard card);
    /// <summary>A card was created on this position.</summary>
    void OnCardAddToMe(ICard card);
    void OnCardMoveFromMe(ICard card);
    void OnCardMoveToMe(ICard card, int moveIterationsCount);
    bool IsCanAddCard();
    bool IsCanAddAnotherCell();
    ICell_forCommands CloneMe(int revisionNum, IModelContextWrite modelContext);
    bool IsCorrectRevision(int revisionNum);
}
