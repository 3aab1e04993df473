namespace GameModel;

/// <summary>The explosion of a dying witcher, which spreads ring by ring and hits each enemy and each stone once.</summary>
public sealed class BS_WitcherBlow() : ShockWave(IterConst.WITCHER_WAIT_BEFOR_BLOW, IterConst.WITCHER_SHOCK_WAWE_SPEED, IterConst.WITCHER_WAWE_COMPLETE)
{
    float m_Damage;
    readonly List<ICard> m_AlreadyAttackedCards = [];

    public void Init(float damage, Action? onBlowComplete)
    {
        m_Damage = damage;
        m_OnComplete = onBlowComplete;
    }

    protected override void Prepare_w() => pr_CardEvents.OnWitcherPreparingBlow(MyCard.IRead.GetId());

    protected override void Start_w() => pr_CardEvents.OnWitherStartBlow(MyCard.IRead.GetId());

    protected override void Reach_w(ICard card)
    {
        var isStone = card.GetCardSoul().GetCardInfo().GetCardType() == eCard.SYS_STONE;
        if (!(isStone || IsEnemy(card)) || m_AlreadyAttackedCards.Contains(card))
            return;
        m_AlreadyAttackedCards.Add(card);
        var witcher = MyCard.IRead;
        pr_CardEvents.OnWitcherCardBlow(witcher.GetId(), card.GetId());
        var dir = card.GetPosition().GetDirection(witcher.GetPosition());
        MyCard.TryToCreateBloodsuckerOnAnotherCard<BS_Attack>(card, attack => attack.Init(dir, m_Damage, eDamageType.ATTACK, 0, null));
    }
}
