namespace GameModel;

/// <summary>
/// Moves the card to the side of the succubus. Then puts a <see cref="BS_SuccubusUnTameOnDamage"/> on it, which can return the card
/// to its own side.
/// </summary>
public sealed class BS_SuccubusTame : Bloodsucker
{
    public new enum eMsg
    {
        SUCCUBUS_CARD,
        PLAYER,
    }

    Card_Succubus? m_SuccubusCard;
    ePlayer m_Player;

    public void Init(Card_Succubus succubusCard, ePlayer player)
    {
        m_SuccubusCard = succubusCard;
        m_Player = player;
    }

    protected override void AfterCloning_w(ICloneCardsComparer cloneCardsComparer, ICloneBloodsuckerComparer cloneBloodsuckerComparer) =>
        m_SuccubusCard = cloneCardsComparer.GetNewCard(m_SuccubusCard) as Card_Succubus;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Card(eMsg.SUCCUBUS_CARD, ref m_SuccubusCard)
        .Enum(eMsg.PLAYER, ref m_Player);

    protected override IterResult DoIteration_w(eTurnCommand commandType)
    {
        // A card that the opponent had tamed has already returned to this side, because a hit ends the taming.
        if (MyCard.IRead.GetPlayer() != m_Player)
            Tame();
        Dispose();
        return IterConst.SOME_WORK;
    }

    void Tame()
    {
        MyCard.ChangePlayer(m_Player);
        pr_CardEvents.OnSuccubusTame(m_SuccubusCard?.GetId() ?? -1, MyCard.IRead.GetId(), m_Player);
        var isLinked = MyCard.TryToCreateBloodsuckerOnMe<BS_SuccubusUnTameOnDamage>(wayBack =>
        {
            m_SuccubusCard?.TameCard(wayBack);
            wayBack.Init(m_SuccubusCard, Player.GetOpponent(m_Player));
        });
        Assert.Check(isLinked, "BS_SuccubusTame.DoIteration_w: Can't push untame bloodsucker");
    }
}
