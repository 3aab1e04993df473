static class Worn
{
    /// <summary>Plays an effect that follows the card and outlives it.</summary>
    public static void Wear(this IVCard card, Action<SceneObject> play)
    {
        if (card.pr_ParticlesRenegade is { } holder)
            play(holder.pr_Transform);
    }
}
