namespace GameModel;

/// <summary>The effects on one card. Through this interface, an effect removes itself from the card.</summary>
public interface IBloodsuckerContainer
{
    void Destroy(IBloodsucker bloodsucker);
}

/// <summary>The effects on one card. Through this interface, the card notifies its effects and lets them act.</summary>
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
    /// <summary>True if the card can't get an effect of this type, because it already carries one, active or disabled.</summary>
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

/// <summary>
/// The effects on one card. Only active effects can act. When an effect's type of action is locked, for example by a freeze, the
/// effect is disabled or removed.
/// </summary>
public sealed class BloodsuckerContainer : IBloodsuckerContainerWrite
{
    public enum eMsg
    {
        BLOODSUCKERS,
        DISABLE_BLOODSUCKERS,
    }

    int m_RevisionNum = 1;
    // Both arrays are replaced and never modified, so that effects can be added and removed while an array is being enumerated.
    Bloodsucker[] m_Bloodsuckers = [];
    Bloodsucker[] m_DisableBloodsuckers = [];
    bool m_IsDispose;

    public BloodsuckerContainer()
    {
    }

    public BloodsuckerContainer(NetMessage msgBase, IModelContextWrite modelContext, ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer, ICard_forInternalUse card, ICardSoul_forSuckers cardSoul)
    {
        var msg = msgBase.To<eMsg>();
        m_Bloodsuckers = Read(eMsg.BLOODSUCKERS);
        m_DisableBloodsuckers = Read(eMsg.DISABLE_BLOODSUCKERS);

        Bloodsucker[] Read(eMsg key)
        {
            var result = new List<Bloodsucker>();
            foreach (var index in msg.GetNetArray(key) ?? NetMessage.CreateArray())
            {
                if (bloodsuckerSerializer.GetBloodsuckerByIndex(index.ToInt()) is not Bloodsucker { pr_IsTransient: false } bloodsucker)
                    continue;
                result.Add(bloodsucker);
                bloodsucker.DeSerialize(cardsSerializer, bloodsuckerSerializer, cellsSerializer, cardInfoContainer, card, cardSoul, this, modelContext);
            }
            return [.. result];
        }
    }

    public void SendStartTurnToAllSuckers()
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.StartTurn();
    }

    public void SendEndTurnToAllSuckers()
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.EndTurn();
    }

    public void SendStartCommandToAllSuckers(eTurnCommand commandType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.StartCommand(commandType);
    }

    public eTurnCommandResult SendDoIterationToAllSuckers(eTurnCommand commandType)
    {
        var result = eTurnCommandResult.DO_NOTHING;
        foreach (var bloodsucker in m_Bloodsuckers)
            result = ResultIterationMergeStrategy.Merge(bloodsucker.DoIteration(commandType), result);
        return result;
    }

    public void SendToAllAfterIteration(eTurnCommand commandType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.AfterIteration(commandType);
    }

    public void SendEndCommandToAllSuckers(eTurnCommand commandType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.EndCommand(commandType);
    }

    public void SendOnMoveFromPosToAllSuckers(sPos pos)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnMoveFromPos(pos);
    }

    public void SendOnBeforeMoveToPosToAllSuckers(sPos pos, int moveIterationsCount)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnBeforeMoveToPos(pos, moveIterationsCount);
    }

    public void SendOnMoveToPosToAllSuckers(sPos pos, int moveIterationsCount)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnMoveToPos(pos, moveIterationsCount);
    }

    public void SendOnPlayerMoveSuccessToAllSuckers(sPos fromPos)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnPlayerMoveSuccess(fromPos);
    }

    public void SendOnPlayerTakeDamageToAllSuckers(float damage, ICard? card)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnPlayerTakeDamage(damage, card);
    }

    public eTurnCommandResult SendStartPlayerTurnIterationToAllSuckers()
    {
        var result = eTurnCommandResult.DO_NOTHING;
        foreach (var bloodsucker in m_Bloodsuckers)
            result = ResultIterationMergeStrategy.Merge(bloodsucker.StartPlayerTurnIteration(), result);
        return result;
    }

    public eTurnCommandResult SendEndMainSimulationIterationToAllSuckers()
    {
        var result = eTurnCommandResult.DO_NOTHING;
        foreach (var bloodsucker in m_Bloodsuckers)
            result = ResultIterationMergeStrategy.Merge(bloodsucker.EndMainSimulationIteration(), result);
        return result;
    }

    public void OnBlockCardAction(eBloodsucker bloodsuckerType, eCardActionType actionType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnBlockCardAction(bloodsuckerType, actionType);
    }

    public void OnResistantToDamage(eDamageType damageType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnResistantToDamage(damageType);
    }

    public void OnEventSimulateStaticCreation()
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.OnEventSimulateStaticCreation();
    }

    public void Push(IBloodsuckerInitializer bloodsucker)
    {
        var pushed = (Bloodsucker)bloodsucker;
        foreach (var old in (Bloodsucker[])[.. m_Bloodsuckers, .. m_DisableBloodsuckers])
            if (old.GetCreateMode() == eBloodsuckerCreateMode.SINGLETON_LIVELY_LAST && old.GetBloodsuckerType() == pushed.GetBloodsuckerType())
                Destroy(old);
        m_Bloodsuckers = [.. m_Bloodsuckers, pushed];
    }

    public bool IsSingletoneAlreadyCreated(eBloodsucker bloodsucker)
    {
        return Array.Exists(m_Bloodsuckers, IsIt) || Array.Exists(m_DisableBloodsuckers, IsIt);

        bool IsIt(Bloodsucker other) =>
            other.GetCreateMode() == eBloodsuckerCreateMode.SINGLETON_LIVELY_FIRST && other.GetBloodsuckerType() == bloodsucker;
    }

    public void Destroy(IBloodsucker bloodsucker)
    {
        if (TryRemove(ref m_Bloodsuckers, bloodsucker) is { } active)
            active.Disable();
        TryRemove(ref m_DisableBloodsuckers, bloodsucker);
    }

    static Bloodsucker? TryRemove(ref Bloodsucker[] from, IBloodsucker bloodsucker)
    {
        var at = Array.IndexOf(from, bloodsucker);
        if (at < 0)
            return null;
        var removed = from[at];
        from = [.. from[..at], .. from[(at + 1)..]];
        return removed;
    }

    public void Disable(eCardActionType actionType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
        {
            if (bloodsucker.GetActionType() != actionType)
                continue;
            TryRemove(ref m_Bloodsuckers, bloodsucker);
            m_DisableBloodsuckers = [.. m_DisableBloodsuckers, bloodsucker];
            bloodsucker.Disable();
        }
    }

    public void Enable(eCardActionType actionType)
    {
        // The effects of a dead card release their locks when they are removed. This must not enable its other effects.
        if (m_IsDispose)
            return;
        foreach (var bloodsucker in m_DisableBloodsuckers)
        {
            if (bloodsucker.GetActionType() != actionType)
                continue;
            TryRemove(ref m_DisableBloodsuckers, bloodsucker);
            m_Bloodsuckers = [.. m_Bloodsuckers, bloodsucker];
            bloodsucker.Enable();
        }
    }

    public void Dispose()
    {
        m_IsDispose = true;
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.Disable();
        m_Bloodsuckers = [];
        m_DisableBloodsuckers = [];
    }

    public IBloodsucker[] GetActiveBloodsuckers(eBloodsucker bloodsuckerType) =>
        Array.FindAll(m_Bloodsuckers, bloodsucker => bloodsucker.GetBloodsuckerType() == bloodsuckerType);

    public IBloodsucker? GetOneActiveBloodsucker(eBloodsucker bloodsuckerType)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            if (bloodsucker.GetBloodsuckerType() == bloodsuckerType)
                return bloodsucker;
        return null;
    }

    public IBloodsuckerInitializer[] pr_BloodsuckersForSerialize =>
        [.. m_Bloodsuckers.Concat(m_DisableBloodsuckers).Where(bloodsucker => !bloodsucker.pr_IsTransient)];

    public NetMessage Serialize(ICardsSerializer cardsSerializer, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        Write(eMsg.BLOODSUCKERS, m_Bloodsuckers);
        Write(eMsg.DISABLE_BLOODSUCKERS, m_DisableBloodsuckers);
        return msg;

        void Write(eMsg key, Bloodsucker[] bloodsuckers)
        {
            var indexes = msg.CreateNetArray(key);
            foreach (var bloodsucker in bloodsuckers)
                if (!bloodsucker.pr_IsTransient)
                    indexes.Add(bloodsuckerSerializer.GetBloodsuckerIndex(bloodsucker));
        }
    }

    public IBloodsuckerContainerWrite CloneMe(int revisionNum, ICard_forInternalUse card, ICardSoul_forSuckers cardSoul, IModelContext modelContext, CloneBloodsuckerComparer cloneBloodsuckerComparer)
    {
        var clone = new BloodsuckerContainer { m_RevisionNum = revisionNum, m_IsDispose = m_IsDispose };
        clone.m_Bloodsuckers = Clone(m_Bloodsuckers);
        clone.m_DisableBloodsuckers = Clone(m_DisableBloodsuckers);
        return clone;

        Bloodsucker[] Clone(Bloodsucker[] bloodsuckers)
        {
            if (bloodsuckers.Length == 0)
                return bloodsuckers;
            var result = new List<Bloodsucker>(bloodsuckers.Length);
            foreach (var bloodsucker in bloodsuckers)
            {
                if (bloodsucker.CloneMe(revisionNum, card, cardSoul, clone, modelContext) is not Bloodsucker newBloodsucker)
                    continue;
                cloneBloodsuckerComparer.Push(bloodsucker, newBloodsucker);
                result.Add(newBloodsucker);
            }
            return [.. result];
        }
    }

    public void AfterCloning(ICloneCardsComparer cloneCardsComparer, ICloneBloodsuckerComparer cloneBloodsuckerComparer)
    {
        foreach (var bloodsucker in m_Bloodsuckers)
            bloodsucker.AfterCloning(cloneCardsComparer, cloneBloodsuckerComparer);
        foreach (var bloodsucker in m_DisableBloodsuckers)
            bloodsucker.AfterCloning(cloneCardsComparer, cloneBloodsuckerComparer);
    }

    public bool IsCorrectRevision(int revisionNum) =>
        m_RevisionNum == revisionNum
        && m_Bloodsuckers.All(bloodsucker => bloodsucker.IsCorrectRevision(revisionNum))
        && m_DisableBloodsuckers.All(bloodsucker => bloodsucker.IsCorrectRevision(revisionNum));
}
