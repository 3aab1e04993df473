using System.Numerics;

/// <summary>Short visual effect that is shown when a skull is destroyed.</summary>
public sealed partial class SkullKill : Component
{
    const float LIFE_TIME = 4;

    public static void Create(Vector2 pos) => Templates.Copy<SkullKill>("SkullKill")?.Init(pos);

    public void Init(Vector2 pos)
    {
        Object.Position = new(pos, 0);
        Object.DestroyAfter(LIFE_TIME);
    }
}
