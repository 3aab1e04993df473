/// <summary>Particles on a card that finish even when the card is gone.</summary>
public interface ICardParticlesRenegade
{
    void PushObject(SceneObject obj);

    /// <summary>The parent of effects that follow the card.</summary>
    SceneObject pr_Transform { get; }
    void SplitOff(SceneObject? parent);
    void DestroyParticle(SceneObject obj, float t);
}
