namespace GameModel;

/// <summary>
/// Shoots in the direction of its move, hits the enemies on that line and steps aside. Each move leaves a trap where it has started,
/// even if the hunter has only stepped aside. Another trap appears where the hunter dies.
/// </summary>
public sealed class Card_Hunter : SideStepper
{
    public new enum eMsg
    {
        DIR,
        IS_NEED_RETREAT,
        IS_TRAP_ALREADY_CREATED,
    }

    bool m_IsTrapAlreadyCreated;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Enum(eMsg.DIR, ref m_Dir)
        .Bool(eMsg.IS_NEED_RETREAT, ref m_IsNeedToRetreat)
        .Bool(eMsg.IS_TRAP_ALREADY_CREATED, ref m_IsTrapAlreadyCreated);

    protected override bool Strike_w(ICard enemy) => Shoot(enemy);

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_ChainAttack>();

    protected override void OnPlayerMoveSuccess_w(sPos fromPos) => m_IsTrapAlreadyCreated |= TryLayCell(eCell.HUNTER_TRAP, fromPos, IterConst.CREATE_CELL_MOVE);

    protected override void Retreat_w() => Withdraw(m_Dir, LayTrapIfMissing);

    void LayTrapIfMissing(sPos fromPos)
    {
        if (!m_IsTrapAlreadyCreated)
            TryLayCell(eCell.HUNTER_TRAP, fromPos, IterConst.CREATE_CELL_MOVE);
    }

    protected override void EndTurn_w() => m_IsTrapAlreadyCreated = false;

    protected override void OnCardWithoutHealth_w()
    {
        TryLayCell(eCell.HUNTER_TRAP, GetPosition(), IterConst.CREATE_CELL_DEATH);
        RemoveSelf();
    }
}
