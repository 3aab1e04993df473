using Game;
using GameModel;

// Other cards' events come here too: each handler first looks whose it is.
partial class VCardEventManager
{
    void OnBlockCardAction(int cardId, eBloodsucker bloodsuckerType, eCardActionType actionType)
    {
        if (cardId == m_CardId)
            ev_OnBlockCardAction?.Invoke(bloodsuckerType, actionType);
    }

    void OnResistantToDamage(int cardId, eDamageType damageType)
    {
        if (cardId == m_CardId)
            ev_OnResistantToDamage?.Invoke(damageType);
    }

    void OnDamage(int id, float health, int attackCardId)
    {
        if (id == m_CardId)
            ev_OnDamage?.Invoke(m_IsComplexDamageCatched, health, m_Field.GetCard(attackCardId));
        if (attackCardId == m_CardId && m_Field.GetCard(id) is { } card)
            ev_OnCardAttack?.Invoke(m_IsComplexAttackCatched, card.pr_HealthAmount - health, card);
    }

    void OnCircleDamage(int id, int waitIterationsBeforeSendDamage, int[] attackeedCardsId)
    {
        if (id != m_CardId)
            return;
        m_IsComplexDamageCatched = true;
        ev_OnCircleDamage?.Invoke(m_Field.GetCards(attackeedCardsId), Seconds(waitIterationsBeforeSendDamage));
    }

    void OnBlockDamage(int id)
    {
        if (id == m_CardId)
            ev_OnBlockDamage?.Invoke();
    }

    void OnTurnPenalty(int id)
    {
        if (id == m_CardId)
            ev_OnTurnPenalty?.Invoke();
    }

    void OnBeforeHealth(int doctor, int patient, int iterationsCount)
    {
        if (doctor == m_CardId)
            ev_OnBeforeHealth?.Invoke(m_Field.GetCard(patient), Seconds(iterationsCount));
        else if (patient == m_CardId)
            ev_OnBeforeHealthFromDoctor?.Invoke(m_Field.GetCard(doctor), Seconds(iterationsCount));
    }

    void OnTakeHealth(int id, int fromCardId, float health)
    {
        if (id == m_CardId)
            ev_OnTakeHealth?.Invoke(health, m_Field.GetCard(fromCardId));
    }

    void OnCardStartMoving(int id)
    {
        if (id == m_CardId)
            ev_OnCardStartMoving?.Invoke();
    }

    void OnChangePos(int id, int x, int y, int moveIterationsCount)
    {
        if (id == m_CardId)
            ev_OnChangePos?.Invoke(x, y, Seconds(moveIterationsCount));
    }

    void OnCardChangeDropMana(int id, float newDropMana)
    {
        if (id == m_CardId)
            ev_OnCardChangeDropMana?.Invoke((int)newDropMana);
    }

    void OnMistressRemoveCells(int id, int[] cellsIds)
    {
        if (id == m_CardId)
            ev_OnMistressRemoveCells?.Invoke(m_Field.GetCells(cellsIds));
    }

    void OnWitcherPreparingBlow(int id)
    {
        if (id == m_CardId)
            ev_OnWitcherPreparingBlow?.Invoke();
    }

    void OnWitcherStartBlow(int witcherCardId)
    {
        if (witcherCardId == m_CardId)
            ev_OnWitcherStartBlow?.Invoke();
    }

    void OnWitcherCardBlow(int witcherCardId, int opponentCardId)
    {
        if (witcherCardId == m_CardId && m_Field.GetCard(opponentCardId) is { } card)
            ev_OnWitcherCardBlow?.Invoke(card);
    }

    void OnShamanHeal(int id)
    {
        if (id == m_CardId)
            ev_OnShamanHeal?.Invoke();
    }

    void OnShamanHealOnStartTurn(int id)
    {
        if (id == m_CardId)
            ev_OnShamanHealOnStartTurn?.Invoke();
    }

    void OnMummyMakeScarab(int id, int[] scarabsId)
    {
        if (id == m_CardId)
            ev_OnMummyMakeScarab?.Invoke(m_Field.GetCards(scarabsId));
    }

    void OnOnWarlordMakeBuff(int id, int[] cards)
    {
        if (id == m_CardId)
            ev_OnOnWarlordMakeBuff?.Invoke(m_Field.GetCards(cards));
    }

    void OnOnDryadMakeBuff(int id, int card)
    {
        if (id == m_CardId)
            ev_OnOnDryadMakeBuff?.Invoke(m_Field.GetCard(card));
    }

    void OnNecromancerBeforeReanimateCard(int necromancerId)
    {
        if (necromancerId == m_CardId)
            ev_OnNecromancerBeforeReanimateCard?.Invoke();
    }

    void OnNecromancerReanimateCard(int necromancerId, int ghostId)
    {
        if (necromancerId == m_CardId)
            ev_OnNecromancerReanimateCard?.Invoke(m_Field.GetCard(ghostId));
    }

    void OnGenieManaBuff(int id, int[] cards)
    {
        if (id == m_CardId)
            ev_OnGenieManaBuff?.Invoke(m_Field.GetCards(cards));
    }

    void OnIllusionistMakeCopy(int id, int copyId)
    {
        if (id == m_CardId)
            ev_OnIllusionistMakeCopy?.Invoke();
        if (copyId == m_CardId)
            ev_OnIllusionistCopyCreation?.Invoke();
    }

    void OnThiefStealMana(int thiefId, int opponentId, float stealManaCount, float restManaCount)
    {
        if (thiefId == m_CardId && m_Field.GetCard(opponentId) is { } card)
            ev_OnThiefStealMana?.Invoke(card, (int)stealManaCount, (int)restManaCount);
    }

    void OnThiefRetrieveMana(int thiefId, int opponentId, float restManaCount)
    {
        if (thiefId == m_CardId && m_Field.GetCard(opponentId) is { } card)
            ev_OnThiefRetrieveMana?.Invoke(card, (int)restManaCount);
    }

    void OnSuccubusTame(int succubusId, int tameCardId, ePlayer newPlayer)
    {
        if (succubusId == m_CardId && m_Field.GetCard(tameCardId) is { } card)
            ev_OnSuccubusTame?.Invoke(card, newPlayer);
    }

    void OnTornadoBreakTraps(int tornadoId, int cellId, int moveIterationsCount)
    {
        if (tornadoId == m_CardId && m_Field.GetCell(cellId) is { } cell)
            ev_OnTornadoBreakTraps?.Invoke(cell, Seconds(moveIterationsCount));
    }

    void OnSysScarabBreakTrapsAndDestroy(int scarabId, int[] cellsId, int moveIterationsCount)
    {
        if (scarabId == m_CardId)
            ev_OnSysScarabBreakTrapsAndDestroy?.Invoke(m_Field.GetCells(cellsId), Seconds(moveIterationsCount));
    }

    void OnSysRayBreakTrapsAndDestroy(int rayId, int[] cellsId, int moveIterationsCount)
    {
        if (rayId == m_CardId)
            ev_OnSysRayBreakTrapsAndDestroy?.Invoke(m_Field.GetCells(cellsId), Seconds(moveIterationsCount));
    }

    void OnChainAttackStartMoving(int id, eDir dir, int moveIterationsCount)
    {
        if (id == m_CardId)
            ev_OnChainAttackStartMoving?.Invoke(dir, Seconds(moveIterationsCount));
    }

    void OnChainAttackAttak(int id, int attackToId, eDir dir)
    {
        if (id == m_CardId && m_Field.GetCard(attackToId) is { } card)
            ev_OnChainAttackAttak?.Invoke(card, dir);
    }

    void OnChainAttackAttakBlock(int id, int attackToId, eDir dir)
    {
        if (id == m_CardId && m_Field.GetCard(attackToId) is { } card)
            ev_OnChainAttackAttakBlock?.Invoke(card, dir);
    }

    void OnChainAttackLastAttackWithMove(int id, int attackToId, eDir dir)
    {
        if (id == m_CardId && m_Field.GetCard(attackToId) is { } card)
            ev_OnChainAttackLastAttackWithMove?.Invoke(card, dir);
    }

    void OnChainAttackMoveFirstContact(int id, eDir dir, int moveIterationsCount)
    {
        if (id != m_CardId)
            return;
        m_IsComplexAttackCatched = true;
        ev_OnChainAttackMoveFirstContact?.Invoke(dir, Seconds(moveIterationsCount));
    }

    void OnChainAttackTryToPushFirstCard(int id, eDir dir, int attackCardId)
    {
        if (id == m_CardId && m_Field.GetCard(attackCardId) is { } card)
            ev_OnChainAttackTryToPushFirstCard?.Invoke(dir, card);
    }

    void OnChainAttackMoveDamage(int[] ids, eDir dir)
    {
        if (!ids.Contains(m_CardId))
            return;
        m_IsComplexDamageCatched = true;
        ev_OnChainAttackMoveDamage?.Invoke(dir);
    }

    void OnCellAttak(int id, eDir dir)
    {
        if (id == m_CardId)
            ev_OnCellAttak?.Invoke(dir);
    }

    void OnInertiaMove(int id, eDir dir, int moveIterationsCount)
    {
        if (id == m_CardId)
            ev_OnInertiaMove?.Invoke(dir, Seconds(moveIterationsCount));
    }

    void OnPushFromCard(int id, eDir dir)
    {
        if (id == m_CardId)
            ev_OnPushFromCard?.Invoke(dir);
    }

    void OnAttackWithSlightBias(int id, eDir dir)
    {
        if (id == m_CardId)
            ev_OnAttackWithSlightBias?.Invoke(dir);
    }

    void OnPushCard(int id, eDir dir)
    {
        if (id == m_CardId)
            ev_OnPushCard?.Invoke(dir);
    }

    void OnRetreatStart(int id)
    {
        if (id == m_CardId)
            ev_OnRetreatStart?.Invoke();
    }

    void OnTeleportRetreatStart(int id, sPos pos)
    {
        if (id == m_CardId)
            ev_OnTeleportRetreatStart?.Invoke(pos);
    }

    void OnTeleporting(int id, sPos toPos)
    {
        if (id == m_CardId)
            ev_OnTeleporting?.Invoke(toPos);
    }

    void OnTeleportComplete(int id)
    {
        if (id == m_CardId)
            ev_OnTeleportComplete?.Invoke();
    }

    void OnImpParentHide(int id)
    {
        if (id == m_CardId)
            ev_OnImpParentHide?.Invoke();
    }

    void OnImpCreate(int id, sPos pos)
    {
        if (id == m_CardId)
            ev_OnImpCreate?.Invoke(pos);
    }

    void OnImpMoveToEndPos(int id, sPos pos, int moveIterationsCount)
    {
        if (id == m_CardId)
            ev_OnImpMoveToEndPos?.Invoke(pos, Seconds(moveIterationsCount));
    }

    void OnImpMoveComplete(int id)
    {
        if (id == m_CardId)
            ev_OnImpMoveComplete?.Invoke();
    }

    void OnPrinceOfSilenceApplyInvisible(int id)
    {
        if (id == m_CardId)
            ev_OnPrinceOfSilenceApplyInvisible?.Invoke();
    }

    void OnSysStoneChangeState(int id, int attackCount)
    {
        if (id == m_CardId)
            ev_OnSysStoneChangeState?.Invoke(attackCount);
    }
}
