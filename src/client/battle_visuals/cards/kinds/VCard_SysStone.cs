/// <summary>A card turned to stone, which cracks more with every blow.</summary>
public sealed class VCard_SysStone : VCardBase
{
    public Sprite?[] m_StoneStates = [];
    public SpriteRenderer m_SelfSprite = null!;

    protected override bool IsCanPlayFlyScore_w() => false;

    protected override void OnAwake_w()
    {
        Assert.Check(m_StoneStates is [not null, not null, not null], "");
    }

    protected override void OnInit_w()
    {
        pr_EvManager.ev_OnSysStoneChangeState += attackCount => m_SelfSprite.Sprite = m_StoneStates[attackCount >= 3 ? 0 : attackCount == 2 ? 1 : 2];
        PushHideHelthProgress(this);
        HideBorder();
        pr_Gui.FadeTo(0, 0);
    }

    protected override void OnDamage_w(IVCard? fromCard, float damage)
    {
        base.OnDamage_w(fromCard, damage);
        pr_FxFactory.PlayStoneBroken(pr_Position);
    }

    protected override void PlayDestroy(float time, bool isPlayEff) => base.PlayDestroy(time, false);
}
