/// <summary>Its scarabs dig themselves out a moment after it has called them.</summary>
public sealed class VCard_Mummy : VCard_Plain
{
    const float DigTime = 1;

    protected override void OnInit_w()
    {
        base.OnInit_w();
        pr_EvManager.ev_OnMummyMakeScarab += cards =>
        {
            pr_FxFactory.PlayEffMummyScrabCreateOnMummy(pr_Position);
            CoroutineInterpolator.TimerUnmanaged(this, DigTime, () =>
            {
                // Not on their bodies, which are still too small for anything to show.
                foreach (var card in cards.OfType<VCardBase>())
                    if (card.OrNone() is { } scarab)
                        pr_FxFactory.PlayEffMummyScrabCreate(scarab.Object);
            });
        };
    }

    protected override void PlayCreate(float time, bool isImmediately)
    {
        base.PlayCreate(time, isImmediately);
        SetManaCount(0);
    }
}
