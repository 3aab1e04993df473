using System.Collections;
using System.Numerics;
using Quillmark.Engine;

public sealed class CardParticlesRenegade : Component, ICardParticlesRenegade
{
    const float RestTime = 5;

    public SceneObject pr_Transform => Object;

    public void PushObject(SceneObject obj)
    {
        obj.SetParent(Object, keepWorld: false);
        (obj.LocalPosition, obj.LocalScale) = (Vector3.Zero, Vector2.One);
    }

    public void SplitOff(SceneObject? parent)
    {
        Object.SetParent(parent);
        // The blow that killed the card has only begun to show.
        Run(BurnOut(Object, RestTime, static effect => effect.Looks.Any(static look => look.Loops)));
    }

    public void DestroyParticle(SceneObject obj, float t) => Run(BurnOut(obj, t, static _ => true));

    static IEnumerator BurnOut(SceneObject obj, float time, Func<ParticleEffect, bool> isStopped)
    {
        foreach (var effect in obj.GetAllBelow<ParticleEffect>().Where(isStopped))
            effect.Stop();
        yield return Wait.Seconds(time);
        obj.Destroy();
    }
}
