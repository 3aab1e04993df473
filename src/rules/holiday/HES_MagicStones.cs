namespace GameModel;

/// <summary>
/// The strategy of magic stones events. It gives a player stones for hitting or killing several enemies at once, for killing
/// several in one turn, and for killing one after several hits.
/// </summary>
public sealed class HES_MagicStones() : HolidayEventsStartegyBase(HolidayEventsConvert.ToStr(eHolidayEvents.MAGIC_STONES))
{
    const int KILLED_IN_TURN = 4;
    const int HITS_BEFORE_DEATH = 3;

    // Cards are identified by their slots in the deck, so a card and its copies count as one.
    readonly HashSet<int> m_KilledCardsInAttackCmd = [];
    readonly HashSet<int> m_DamagedCardsInAttackCmd = [];
    readonly HashSet<int> m_KilledCardsInPlayerTurn = [];
    /// <summary>Number of times that each enemy was hit in this turn.</summary>
    readonly Dictionary<int, int> m_AttackedCards = [];
    bool m_IsAttackCmd;
    bool m_IsUseUlt;

    protected override HolidayEventsStartegyBase Clone_phase_1() => new HES_MagicStones();

    ePlayer CurrentPlayer => pr_ModelContext.GetTurnContext()!.GetCurTurnPlayer();

    bool IsEnemy(ICard card) => card.GetCardSoul().GetCardInfo().GetCardType() != eCard.SYS_STONE && card.GetPlayer() != CurrentPlayer;

    void Award(eMagicStones magicStone)
    {
        pr_ModelContext.pr_BattleQuestsManager.OnItemFound(CurrentPlayer, magicStone);
        pr_ModelContext.GetExternalEventManager().GetInterface<IHolidayEventsWrite>().OnMagicStonesTake(CurrentPlayer, magicStone);
    }

    void ForgetAttack()
    {
        m_KilledCardsInAttackCmd.Clear();
        m_DamagedCardsInAttackCmd.Clear();
    }

    public override void OnPlayerTurnStart()
    {
        m_KilledCardsInPlayerTurn.Clear();
        m_AttackedCards.Clear();
    }

    public override void OnCmdUltStart() => m_IsUseUlt = true;
    public override void OnCmdUltEnd() => m_IsUseUlt = false;

    public override void OnCmdAttackStart()
    {
        m_IsAttackCmd = true;
        ForgetAttack();
    }

    public override void OnCardAttack(ICard card)
    {
        if (!m_IsAttackCmd || !IsEnemy(card))
            return;
        var index = card.GetCardIndexInSlot();
        m_DamagedCardsInAttackCmd.Add(index);
        m_AttackedCards[index] = m_AttackedCards.GetValueOrDefault(index) + 1;
    }

    public override void OnCardKilled(ICard card)
    {
        if (!(m_IsAttackCmd || m_IsUseUlt) || !IsEnemy(card))
            return;
        var index = card.GetCardIndexInSlot();
        if (m_IsAttackCmd)
            m_KilledCardsInAttackCmd.Add(index);
        if (m_KilledCardsInPlayerTurn.Add(index) && m_KilledCardsInPlayerTurn.Count == KILLED_IN_TURN)
        {
            Award(eMagicStones.BLUE);
            // Otherwise, the same hits and kills could earn another stone at the end of the attack.
            ForgetAttack();
        }
        else if (m_IsAttackCmd && m_AttackedCards.GetValueOrDefault(index) >= HITS_BEFORE_DEATH)
            Award(eMagicStones.YELLOW);
    }

    public override void OnCmdAttackEnd()
    {
        m_IsAttackCmd = false;
        eMagicStones? magicStone = (m_DamagedCardsInAttackCmd.Count, m_KilledCardsInAttackCmd.Count) switch
        {
            ( >= 4, _) => eMagicStones.ORANGE,
            (_, >= 3) => eMagicStones.PURPLE,
            (_, 2) => eMagicStones.VIOLET,
            (3, _) => eMagicStones.RED,
            _ => null,
        };
        if (magicStone is { } earned)
            Award(earned);
        ForgetAttack();
    }
}
