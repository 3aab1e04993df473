namespace GameModel;

/// <summary>
/// A card that dies with a wave: it stays without health until the moves are over, and leaves when the wave has passed
/// over the field. With a locked ability it just dies.
/// </summary>
public abstract class WaveSender : Card
{
    /// <summary>Starts the wave unless it is on its way, and has it end with <see cref="Card.RemoveSelf"/>.</summary>
    protected abstract void SendWave_w();

    protected override void OnCardWithoutHealth_w()
    {
        if (!IsCanUseIndividualAbility())
            RemoveSelf();
    }

    protected override IterResult EndMainSimulationIteration_w()
    {
        if (!GetCardSoul().IsWithEmptyHealth())
            return IterConst.DO_NOTHING;
        if (IsCanUseIndividualAbility())
        {
            SendWave_w();
            return IterConst.SOME_WORK;
        }
        // The ability was locked after the card had died.
        RemoveSelf();
        return IterConst.DO_NOTHING;
    }
}
