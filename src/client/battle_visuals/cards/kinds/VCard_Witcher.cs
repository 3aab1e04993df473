/// <summary>A witcher. When he dies, he trembles and glows, and then strikes every enemy on the field.</summary>
public sealed class VCard_Witcher : VCard_Plain
{
    public KeyframePlayer m_BlowPreparingAnim = null!;

    protected override void OnInit_w()
    {
        base.OnInit_w();
        pr_EvManager.ev_OnWitcherPreparingBlow += () => m_BlowPreparingAnim.Enabled = true;
        pr_EvManager.ev_OnWitcherStartBlow += () => pr_FxFactory.PlayEffMummyScrabExplosion(pr_Position);
    }
}
