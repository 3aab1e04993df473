/// <summary>An old knight. A shield appears when he stops a shot or resists a push.</summary>
public sealed class VCard_OldKnight : VCard_Plain
{
    public OldKnightShield m_ShieldEff_prefab = null!;

    protected override void OnBlockDamage_w() => m_ShieldEff_prefab.Play(pr_Position, pr_IsYou);
}
