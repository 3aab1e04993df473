namespace GameModel;

/// <summary>
/// Pushes the whole line it runs into, cards of its own side too, and strikes the first enemy among the next two cards.
/// An own card in between adds the cyclop's strength to the blow once more.
/// </summary>
public sealed class Card_Cyclop : Card
{
    public new enum eMsg
    {
        DIR,
    }

    eDir m_Dir;

    protected override void OwnState_w(OwnState state) => state.Of<eMsg>().Enum(eMsg.DIR, ref m_Dir);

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

    protected override ICardInteractions? IsCanInteractWithSelfCard(ICard card) => OfferPush(card);
}
