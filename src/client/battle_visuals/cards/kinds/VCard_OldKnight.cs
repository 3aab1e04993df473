/// <summary>Raises a shield against what it blocks.</summary>
public sealed class VCard_OldKnight : VCard_Plain
{
    public OldKnightShield m_ShieldEff_prefab = null!;

    protected override void OnBlockDamage_w() => m_ShieldEff_prefab.Play(pr_Position, pr_IsYou);
}
