namespace GameModel;

/// <summary>A rule at work on one card: a blow, a move, a poison, a buff.</summary>
public interface IBloodsucker
{
    eBloodsucker GetBloodsuckerType();
    eCardActionType GetActionType();
    eBloodsuckerAttachType GetAttackType();
    T? To<T>() where T : class;
    NetMessage Serialize(ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
    void DeSerialize(ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer, ICard_forInternalUse card, ICardSoul_forSuckers cardSoul, IBloodsuckerContainer bloodsuckerContainer, IModelContext modelContext);
}

/// <summary>A behaviour as its card's container drives it.</summary>
public interface IBloodsuckerInitializer : IEventSimulateStaticCreation
{
    IBloodsucker GetBloodsucker();
    /// <summary>Does not outlive its turn: copies and snapshots leave it out.</summary>
    bool pr_IsTransient { get; }
    void InternalInit(eBloodsucker myType, eCardActionType actionType, eBloodsuckerAttachType attachType, eBloodsuckerCreateMode createMode);
    void InitBase(IModelContext modelContext, ICard_forInternalUse card, ICardSoul_forSuckers cardSoul, IBloodsuckerContainer bloodsuckerContainer);
    void Enable();
    void Disable();
    void StartTurn();
    void EndTurn();
    void StartCommand(eTurnCommand commandType);
    eTurnCommandResult DoIteration(eTurnCommand commandType);
    void AfterIteration(eTurnCommand commandType);
    void EndCommand(eTurnCommand commandType);
    eTurnCommandResult StartPlayerTurnIteration();
    eTurnCommandResult EndMainSimulationIteration();
    void OnMoveFromPos(sPos pos);
    void OnBeforeMoveToPos(sPos pos, int moveIterationsCount);
    void OnMoveToPos(sPos pos, int moveIterationsCount);
    void OnPlayerMoveSuccess(sPos fromPos);
    /// <summary>The card took damage, perhaps 0, from <paramref name="card"/> or from no card.</summary>
    void OnPlayerTakeDamage(float damage, ICard? card);
    eBloodsuckerCreateMode GetCreateMode();
    void OnBlockCardAction(eBloodsucker bloodsuckerType, eCardActionType actionType);
    void OnResistantToDamage(eDamageType damageType);
    /// <summary>Null for a behaviour that does not outlive its turn.</summary>
    IBloodsuckerInitializer? CloneMe(int revisionNum, ICard_forInternalUse card, ICardSoul_forSuckers cardSoul, IBloodsuckerContainer bloodsuckerContainer, IModelContext modelContext);
    void AfterCloning(ICloneCardsComparer cloneCardsComparer, ICloneBloodsuckerComparer cloneBloodsuckerComparer);
    bool IsCorrectRevision(int revisionNum);
}
