namespace GameModel;

/// <summary>A card on the field as everybody may read it.</summary>
public interface ICard
{
    int GetId();
    /// <summary>The slot of the creator's deck that the card stands for; cards made by it share the slot.</summary>
    int GetCardIndexInSlot();
    /// <summary>Who commands the card now.</summary>
    ePlayer GetPlayer();
    /// <summary>Whose deck the card's slot belongs to.</summary>
    ePlayer GetCreatorPlayer();
    ICardSoul GetCardSoul();
    /// <summary>-1 for a card from a deck.</summary>
    int GetParentCardId();
    /// <summary>True when the card blocks the hit that is about to reach it; it then shows the block once an iteration.</summary>
    bool TryToBlockDamage();
    sPos GetPosition();
    float GetDropManaCount();
    /// <summary>True as soon as the card is marked for removal.</summary>
    bool IsDisposed();
    /// <summary>A card moved by its player earns mana once, for its first hit.</summary>
    void TryToIncMana();
    bool IsCanUseIndividualAbility();
    bool IsContainsBloodsucker(eBloodsucker bloodsucker);
    bool pr_IsCanAttackOponentCard { get; }
    /// <summary>The card was dealt at the start of the battle.</summary>
    bool pr_IsFirstDistribution { get; }
    ICardAttributes pr_CardAttributes { get; }
    IBloodsuckerInitializer[] pr_BloodsuckersForSerialize { get; }
    NetMessage Serialize(ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
    void DeSerialize_phase2(IModelContextWrite modelContext, ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}

/// <summary>A card for those who act on it from outside: cells, ultimates, other cards.</summary>
public interface ICardWrite : ICard
{
    new ICardSoulWrite GetCardSoul();
    /// <summary>
    /// Puts a new behaviour on the card and hands it to <paramref name="successClbk"/>, which sets it up.
    /// False when the card refuses it or may carry only one of its kind.
    /// </summary>
    bool TryToCreateBloodsucker<T>(Action<T>? successClbk) where T : Bloodsucker;
    T? TryToCreateBloodsucker<T>() where T : Bloodsucker;
    bool IsCanCreateBloodsucker(eBloodsucker bloodsucker);
    bool IsCanCreateBloodsucker(eBloodsucker bloodsucker, eCardSoulModifierMode mode);
    bool IsCanCreateBloodsuckerAndSendDamage(eBloodsucker bloodsucker, eDamageType damageType);
    bool IsCanCreateBloodsuckerAndSendDamage(eBloodsucker bloodsucker, eDamageType damageType, eCardSoulModifierMode mode);
}

/// <summary>A card as the field and the turn's commands drive it.</summary>
public interface ICard_forCommands : ICardWrite, IEventSimulateStaticCreation
{
    void Init(IModelContextWrite modelContext, ICardInfo cardInfo, int id, int indexInSlot, float? health, ePlayer player, ePlayer creatorPlayer, eCardCreate createType, int parentCardId, int fromCardFlyIterationsCount);
    void MarkAsDispose();
    void Dispose(sPos selfCardPos);
    void StartTurn();
    void EndTurn();
    void PlayerMove(eDir dir);
    void OnMoveFromPos(sPos pos);
    void OnBeforeMoveToPos(sPos pos, int moveIterationsCount);
    void OnMoveToPos(sPos pos, int moveIterationsCount);
    eTurnCommandResult StartPlayerTurnIteration();
    eTurnCommandResult EndMainSimulationIteration();
    void StartCommand(eTurnCommand commandType);
    eTurnCommandResult DoIteration(eTurnCommand commandType);
    void AfterIteration(eTurnCommand commandType);
    void EndCommand(eTurnCommand commandType);
    void OnPenalty();
    void UpdateDropManaCount();
    /// <summary>
    /// Whether this card, moved against the other, could achieve anything. With the flag set, only lasting obstacles
    /// count, and damage and the effects of the card's cells are looked at too.
    /// </summary>
    bool IsCanInteractWithCard(ICard card, bool considerDamageAndCellsAndOnlyInfinityModifiers);
    bool IsMarkInCardStackAsKilled();
    ICard_forCommands CloneMe(int revisionNum, IModelContextWrite modelContext, CloneBloodsuckerComparer bloodsuckerComparer);
    void AfterCloning(ICloneCardsComparer cloneCardsComparer, ICloneBloodsuckerComparer cloneBloodsuckerComparer);
    bool IsCorrectRevision(int revisionNum);
    void MarkCardAsFirstDistribution();
}

/// <summary>What a card's soul tells its card.</summary>
public interface ICard_forSoul
{
    void OnCardDamage(float damage, ICard? card);
    void OnCardTakeHealth(ICard? fromCard);
    void OnCardWithoutHealth();
    void OnCardAfterDamage(float damage);
    void OnLockCardAction(eCardActionType actionType);
    void OnUnlockCardAction(eCardActionType actionType);
    void OnResistantToDamage(eDamageType damageType);
    void OnUpdateCardDamageInfo();
}

/// <summary>A card for the behaviours that it carries.</summary>
public interface ICard_forInternalUse
{
    ICard IRead { get; }
    bool IsCanUseIndividualAbility();
    bool TryToCreateBloodsuckerOnMe<T>(Action<T>? successClbk) where T : Bloodsucker;
    bool TryToCreateBloodsuckerOnAnotherCard<T>(ICard card, Action<T>? successClbk) where T : Bloodsucker;
    T? TryToCreateBloodsuckerOnMe<T>() where T : Bloodsucker;
    T? TryToCreateBloodsuckerOnAnotherCard<T>(ICard card) where T : Bloodsucker;
    bool IsCanCreateBloodsuckerOnAnotherCard(ICard card, eBloodsucker bloodsucker);
    bool IsCanCreateBloodsuckerOnAnotherCard(ICard card, eBloodsucker bloodsucker, eCardSoulModifierMode mode);
    bool IsCanCreateBloodsuckerAndSendDamageOnAnotherCard(ICard card, eBloodsucker bloodsucker, eDamageType damageType);
    bool IsCanCreateBloodsuckerAndSendDamageOnAnotherCard(ICard card, eBloodsucker bloodsucker, eDamageType damageType, eCardSoulModifierMode mode);
    ICard? TryToCreateAndPush(ICardInfo cardInfo, ICard parentCard, sPos pos, float? health, int fromCardFlyIterationsCount);
    ICard? TryToCreateAndPush(eCard cardType, ICard parentCard, sPos pos, float? health, int fromCardFlyIterationsCount);
    ICell? TryToCreateAndPush(eCell cellType, ePlayer player, sPos pos, int showIterationsCount);
    void ChangePlayer(ePlayer player);
    bool IsCanInteractWithCard(ICard card, bool considerDamageAndCellsAndOnlyInfinityModifiers);
    IBloodsucker[] GetActiveBloodsuckers(eBloodsucker bloodsuckerType);
    IBloodsucker? GetOneActiveBloodsucker(eBloodsucker bloodsuckerType);
    ICardSoul_forSuckers pr_CardSoulForSuckers { get; }
    void UpdateDropManaCount();
    void TurnIntoStoneAfterDeath();
    void CancelTurnIntoStoneAfterDeath();
}
