namespace GameModel;

/// <summary>Strikes every enemy around it and pushes them back by one position. Then it teleports, if possible to a safe place.</summary>
public sealed class Card_Assassin : Retreater
{
    public new enum eMsg
    {
        POS_X,
        POS_Y,
        IS_NEED_RETREAT,
    }

    // Not used by the rules, only part of the snapshot format.
    sPos m_StartPos;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Pos(eMsg.POS_X, eMsg.POS_Y, ref m_StartPos)
        .Bool(eMsg.IS_NEED_RETREAT, ref m_IsNeedToRetreat);

    protected override void PlayerMove_w(eDir dir)
    {
        m_StartPos = GetPosition();
        Run(dir);
    }

    protected override bool Strike_w(ICard enemy) => HitAround(1);

    protected override void Retreat_w() => TeleportToSafety();

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_CircleAttack>();
}
