/// <summary>Shows that a card is in a shadow or is a ghost: the card becomes transparent, and its mana is hidden. On a ghost, the health and the level are hidden as well.</summary>
public sealed class VBS_Faded : VBS_Plain
{
    const float FADED_ALPHA = 0.3f;

    public bool m_IsGhost;

    protected override void OnCreate()
    {
        if (m_IsGhost)
        {
            pr_Card.PushHideHelthProgress(this);
            pr_Card.pr_Gui.PushHideCardLevel(pr_BsId);
            pr_Card.pr_Gui.PushHideMana(pr_BsId);
        }
        if (!Fade(FADED_ALPHA, "OnCreate"))
            return;
        if (m_IsGhost)
            pr_EvManager.ev_GhostOnBlockDamageOrAction += () => pr_FxFactory.PlayEffNecromancerHit(pr_Card.pr_Position);
        else
            pr_Card.pr_Gui.PushHideMana(pr_BsId);
    }

    protected override void OnBloodsuckerDestroy()
    {
        pr_Card.pr_Gui.PopHideMana(pr_BsId);
        if (m_IsGhost)
        {
            pr_Card.PopHideHelthProgress(this);
            pr_Card.pr_Gui.PopHideCardLevel(pr_BsId);
        }
        Fade(pr_Card.pr_Bloodsuckers.Any(other => other != this && other is VBS_Faded) ? FADED_ALPHA : 1, "OnDestroy_w");
        base.OnBloodsuckerDestroy();
    }

    bool Fade(float alpha, string step)
    {
        var picture = Object.Parent?.Find("MainSprite");
        var name = m_IsGhost ? "VBS_Ghost" : "VBS_Shadow";
        Assert.Check(picture is not null, $"{name}.{step}: can't find MainSprite");
        if (picture is null)
            return false;
        var renderer = picture.Get<SpriteRenderer>();
        Assert.Check(renderer is not null, $"{name}.{step}: can't take SpriteRender");
        if (renderer is null)
            return false;
        renderer.Alpha = alpha;
        return true;
    }
}
