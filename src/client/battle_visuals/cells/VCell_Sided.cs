/// <summary>Shows whose it is.</summary>
public class VCell_Sided : VCell_Simple
{
    public Sprite? m_YouSpr;
    public Sprite? m_OpponentSpr;
    public SpriteRenderer m_MainSpr = null!;

    protected override void OnAwake()
    {
    }

    protected override void OnCreate(bool isImmediatly)
    {
        m_MainSpr.Sprite = pr_IsYou ? m_YouSpr : m_OpponentSpr;
        base.OnCreate(isImmediatly);
    }
}
