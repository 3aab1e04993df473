namespace GameModel;

/// <summary>The behaviours of one card, as they see it.</summary>
public interface IBloodsuckerContainer
{
    void Destroy(IBloodsucker bloodsucker);
}

/// <summary>The behaviours of one card, as the card drives them.</summary>
public interface IBloodsuckerContainerWrite : IBloodsuckerContainer, IEventSimulateStaticCreation
{
    void SendStartTurnToAllSuckers();
    void SendEndTurnToAllSuckers();
    void SendStartCommandToAllSuckers(eTurnCommand commandType);
    eTurnCommandResult SendDoIterationToAllSuckers(eTurnCommand commandType);
    void SendToAllAfterIteration(eTurnCommand commandType);
    void SendEndCommandToAllSuckers(eTurnCommand commandType);
    void SendOnMoveFromPosToAllSuckers(sPos pos);
    void SendOnBeforeMoveToPosToAllSuckers(sPos pos, int moveIterationsCount);
    void SendOnMoveToPosToAllSuckers(sPos pos, int moveIterationsCount);
    void SendOnPlayerMoveSuccessToAllSuckers(sPos fromPos);
    void SendOnPlayerTakeDamageToAllSuckers(float damage, ICard? card);
    eTurnCommandResult SendStartPlayerTurnIterationToAllSuckers();
    eTurnCommandResult SendEndMainSimulationIterationToAllSuckers();
    void Push(IBloodsuckerInitializer bloodsucker);
    void Dispose();
    void Disable(eCardActionType actionType);
    void Enable(eCardActionType actionType);
    /// <summary>The card carries a behaviour of that kind, active or disabled, and may carry only one.</summary>
    bool IsSingletoneAlreadyCreated(eBloodsucker bloodsucker);
    IBloodsucker[] GetActiveBloodsuckers(eBloodsucker bloodsuckerType);
    IBloodsucker? GetOneActiveBloodsucker(eBloodsucker bloodsuckerType);
    void OnBlockCardAction(eBloodsucker bloodsuckerType, eCardActionType actionType);
    void OnResistantToDamage(eDamageType damageType);
    IBloodsuckerContainerWrite CloneMe(int revisionNum, ICard_forInternalUse card, ICardSoul_forSuckers cardSoul, IModelContext modelContext, CloneBloodsuckerComparer cloneBloodsuckerComparer);
    void AfterCloning(ICloneCardsComparer cloneCardsComparer, ICloneBloodsuckerComparer cloneBloodsuckerComparer);
    bool IsCorrectRevision(int revisionNum);
    IBloodsuckerInitializer[] pr_BloodsuckersForSerialize { get; }
    NetMessage Serialize(ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}
