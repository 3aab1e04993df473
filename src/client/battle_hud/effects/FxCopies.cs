using System.Numerics;

/// <summary>Where the copy of an effect's template begins.</summary>
static class FxCopies
{
    public static T CopyTo<T>(this T template, Vector3 pos) where T : Component
    {
        var copy = template.Copy();
        copy.Object.Position = pos;
        return copy;
    }

    /// <summary>On the parent's origin, which it follows; turned and sized as before.</summary>
    public static T CopyTo<T>(this T template, SceneObject parent) where T : Component
    {
        var copy = template.Copy();
        copy.Object.SetParent(parent);
        copy.Object.LocalPosition = Vector3.Zero;
        return copy;
    }

    /// <summary>Plays the template of that name, which has no component, on the parent's origin for so long.</summary>
    public static SceneObject? PlayOn(SceneObject parent, string name, float lifeTime)
    {
        if (Templates.Copy(name) is not { } effect)
            return null;
        effect.SetParent(parent);
        effect.LocalPosition = Vector3.Zero;
        effect.DestroyAfter(lifeTime);
        return effect;
    }
}
