using System.Numerics;

/// <summary>Plays visual effects by copying their templates.</summary>
static class FxCopies
{
    /// <summary>Copies the template to a position.</summary>
    public static T CopyTo<T>(this T template, Vector3 pos) where T : Component
    {
        var copy = template.Copy();
        copy.Object.Position = pos;
        return copy;
    }

    /// <summary>Copies the template to the parent's origin, without changing its rotation and size. The copy follows the parent.</summary>
    public static T CopyTo<T>(this T template, SceneObject parent) where T : Component
    {
        var copy = template.Copy();
        copy.Object.SetParent(parent);
        copy.Object.LocalPosition = Vector3.Zero;
        return copy;
    }

    /// <summary>Plays a copy of the template with this name at the parent's origin, and removes it after <paramref name="lifeTime"/> seconds.</summary>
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
