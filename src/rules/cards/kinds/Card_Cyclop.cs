namespace GameModel;

/// <summary>
/// Pushes the whole line of cards that it runs into, even those of its own side. Then it strikes the nearest enemy among the
/// first two cards of this line. If a card of its own side stands in between, the cyclop's attack strength counts twice.
/// </summary>
public sealed class Card_Cyclop : Card
{
    public new enum eMsg
    {
        DIR,
    }

    eDir m_Dir;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Enum(eMsg.DIR, ref m_Dir);

    protected override void PlayerMove_w(eDir dir)
    {
        m_Dir = dir;
        Run(dir);
    }

    protected override IterResult OnMeetCard_w(ICard card)
    {
        PushLine(card, push => push.SetAccumulateDamageFromSelfCard(() => pr_Quests.OnSummingBlowWithCyclop(GetPlayer())));
        return IterConst.SOME_WORK;
    }

    protected override ICardInteractions? IsCanInteractWithSelfCard(ICard card) => PreviewPush(card);
}
