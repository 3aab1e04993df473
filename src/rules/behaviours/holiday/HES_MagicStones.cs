using Game;

namespace GameModel;

/// <summary>Gives the player on turn a stone for each feat. Cards are counted by their slots.</summary>
public sealed class HES_MagicStones() : HolidayEventsStartegyBase(HolidayEventsConvert.ToStr(eHolidayEvents.MAGIC_STONES))
{
    readonly HashSet<int> m_KilledCardsInAttackCmd = [];
    readonly HashSet<int> m_DamagedCardsInAttackCmd = [];
    readonly HashSet<int> m_KilledCardsInPlayerTurn = [];
    readonly Dictionary<int, int> m_AttackedCards = [];
    bool m_IsAttackCmd;
    bool m_IsUseUlt;

    ePlayer TurnPlayer => pr_ModelContext.GetTurnContext()!.GetCurTurnPlayer();

    protected override HolidayEventsStartegyBase Clone_phase_1() => new HES_MagicStones();

    public override void OnPlayerTurnStart()
    {
        m_KilledCardsInPlayerTurn.Clear();
        m_AttackedCards.Clear();
    }

    public override void OnCmdAttackStart()
    {
        m_IsAttackCmd = true;
        ClearAttack();
    }

    public override void OnCmdUltStart() => m_IsUseUlt = true;
    public override void OnCmdUltEnd() => m_IsUseUlt = false;

    public override void OnCardAttack(ICard card)
    {
        if (!m_IsAttackCmd || !IsEnemy(card))
            return;
        var slot = card.GetCardIndexInSlot();
        m_DamagedCardsInAttackCmd.Add(slot);
        m_AttackedCards[slot] = m_AttackedCards.GetValueOrDefault(slot) + 1;
    }

    public override void OnCardKilled(ICard card)
    {
        if (!m_IsAttackCmd && !m_IsUseUlt || !IsEnemy(card))
            return;
        var slot = card.GetCardIndexInSlot();
        m_KilledCardsInPlayerTurn.Add(slot);
        if (m_KilledCardsInPlayerTurn.Count == 4)
        {
            Give(eMagicStones.BLUE);
            ClearAttack();
        }
        else if (m_IsAttackCmd)
        {
            m_KilledCardsInAttackCmd.Add(slot);
            if (m_AttackedCards.GetValueOrDefault(slot) > 2)
                Give(eMagicStones.YELLOW);
        }
    }

    public override void OnCmdAttackEnd()
    {
        m_IsAttackCmd = false;
        eMagicStones? stone = (m_DamagedCardsInAttackCmd.Count, m_KilledCardsInAttackCmd.Count) switch
        {
            ( > 3, _) => eMagicStones.ORANGE,
            (_, > 2) => eMagicStones.PURPLE,
            (_, > 1) => eMagicStones.VIOLET,
            ( > 2, _) => eMagicStones.RED,
            _ => null,
        };
        if (stone is { } earned)
            Give(earned);
        ClearAttack();
    }

    bool IsEnemy(ICard card) => card.GetPlayer() != TurnPlayer && card.GetCardSoul().GetCardInfo().GetCardType() != eCard.SYS_STONE;

    void Give(eMagicStones stone) => pr_ModelContext.GetExternalEventManager().GetInterface<IHolidayEventsWrite>().OnMagicStonesTake(TurnPlayer, stone);

    void ClearAttack()
    {
        m_KilledCardsInAttackCmd.Clear();
        m_DamagedCardsInAttackCmd.Clear();
    }
}
