using System.Collections;
using System.Numerics;

/// <summary>Holds the particles on a card, which play to their end even after the card has been removed.</summary>
public interface ICardParticlesRenegade
{
    void PushObject(SceneObject obj);

    /// <summary>The parent of effects that follow the card.</summary>
    SceneObject pr_Transform { get; }
    /// <summary>Detaches the particles from the card, which is about to be removed.</summary>
    void SplitOff(SceneObject? parent);
    void DestroyParticle(SceneObject obj, float t);
}

/// <summary>Parent of the particles on a card. It outlives the card by some seconds.</summary>
public sealed class CardParticlesRenegade : Component, ICardParticlesRenegade
{
    const float REMOVAL_DELAY = 5;

    public SceneObject pr_Transform => Object;

    public void PushObject(SceneObject obj)
    {
        obj.SetParent(Object, keepWorld: false);
        (obj.LocalPosition, obj.LocalScale) = (Vector3.Zero, Vector2.One);
    }

    public void SplitOff(SceneObject? parent)
    {
        Object.SetParent(parent);
        Run(BurnOut(Object, REMOVAL_DELAY));
    }

    public void DestroyParticle(SceneObject obj, float t) => Run(BurnOut(obj, t));

    /// <summary>Stops looping effects at once. The others continue until the object is destroyed, because the visual effect of the killing blow has only just begun.</summary>
    static IEnumerator BurnOut(SceneObject obj, float time)
    {
        foreach (var effect in obj.GetAllBelow<ParticleEffect>())
            if (effect.Looks.Any(static look => look.Loops))
                effect.Stop();
        yield return Wait.Seconds(time);
        obj.Destroy();
    }
}
