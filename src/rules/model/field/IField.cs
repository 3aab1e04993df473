namespace GameModel;

/// <summary>
/// The board as everybody may read it, with the rules of moving.
/// Lists run x first, then y, then from the bottom of a stack to its top. Arrays belong to the field: never write to them.
/// </summary>
public interface IField
{
    ICard[] GetCardsWithParent(int parentId);
    ICard? GetCardById(int id);
    ICard? GetCard(int x, int y);
    ICell[] GetCells(int x, int y);
    IHolidayEventObj[] GetHolidayObj(int x, int y);
    ICard[] GetAllCards();
    ICell[] GetAllCells();
    /// <summary>False outside the field, on a card, and where a cell refuses cards.</summary>
    bool IsCanAddCard(int x, int y);
    bool TryGetPos(ICard card, out sPos pos);
    bool TryGetPos(ICell cell, out sPos pos);
    bool TryGetPos(IHolidayEventObj obj, out sPos pos);
    /// <summary>Whether the card may leave its position in any direction.</summary>
    bool IsCanMoveFromCell(ICard card);
    /// <summary>What <see cref="TryMoveCard"/> would answer; nothing changes.</summary>
    eMoveResult IsCanMoveCard(ICard card, sPos toPos);
    eMoveResult TryMoveCard(ICard card, sPos toPos, IterResult moveIterationsCount);
    IDoIterationManager GetDoIterationManager();
    bool IsOutOfRange(sPos pos);
    ISavePlaceOnFieldFinder pr_SavePlaceOnFieldFinder { get; }
    /// <summary>Disposes the card at once for all its hooks; it leaves the field at the start of the next iteration.</summary>
    void MarkAsNeedToDestroy(ICard card);
    void PopAndDestroy(ICell cell);
    void PopAndDestroy(IHolidayEventObj obj);
}

/// <summary>The board for those who put things on it.</summary>
public interface IFieldWrite : IField
{
    ICardWrite? GetCardWrite(ICard? card);
    new ICardWrite[] GetAllCards();
    /// <summary>A card made by another card. Without <paramref name="health"/> it has that of its description.</summary>
    ICardWrite? CreateAndPush(ICardInfo cardInfo, ICard parentCard, sPos pos, float? health, int fromCardFlyIterationsCount);
    /// <summary>The same, with the configured numbers of that type at the parent's level.</summary>
    ICardWrite? CreateAndPush(eCard cardType, ICard parentCard, sPos pos, float? health, int fromCardFlyIterationsCount);
    /// <summary>Replaces the cells at <paramref name="pos"/>; null when one of them refuses.</summary>
    ICell? CreateAndPush(eCell cellType, int cardLvl, ePlayer player, sPos pos, int showIterationsCount);
    IHolidayEventObj? CreateAndPush(eHolidayEventObj objType, sPos pos);
}

/// <summary>The board for the turn and its commands. They call everything in every iteration, so they get it by its class.</summary>
public interface IField_forCommands : IFieldWrite, IEventSimulateStaticCreation
{
    new Card? GetCardById(int id);
    /// <summary>A card dealt from a player's deck slot.</summary>
    ICard? CreateAndPush(ICardInfo cardInfo, int indexInSlot, ePlayer player, sPos pos);
    void SendToAllStartTurn();
    void SendToAllEndTurn();
    void SendToAllStartCommand(eTurnCommand commandType);
    eTurnCommandResult SendToAllDoIteration(eTurnCommand commandType);
    void SendToAllEndCommand(eTurnCommand commandType);
    Card? GetCardWrite(int x, int y);
    /// <summary>What ends the card's way in that direction, and where.</summary>
    eMoveResult GetObstacle(ICard card, eDir direction, out sPos pos);
    Card[] GetAllCardsWrite();
    Cell[] GetAllCellsWrite();
    void RemoveAllKilledCards();
    IField_forCommands CloneMe(int revisionNum, IModelContext_forCommands modelContext);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize(ICardInfoContainer cardInfoContainer);
}
