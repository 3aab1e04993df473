using System.Numerics;

/// <summary>Visual effect of a meteor that hits the interface beside the field.</summary>
public static class MeteorRainOnGuiEffect
{
    const float LIFE_TIME = 5;

    public static void Create(Vector2 pos)
    {
        if (Templates.Copy("MeteorRainOnGuiEffect") is not { } effect)
            return;
        effect.Position = new(pos, 0);
        effect.DestroyAfter(LIFE_TIME);
    }

    [Template("MeteorRainOnGuiEffect")]
    static SceneObject Layout() => FxLooks.NewEffect("MeteorRainOnGuiEffect", FxLooks.Blast(Tint.Fire));
}
