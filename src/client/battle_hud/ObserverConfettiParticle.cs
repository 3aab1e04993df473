/// <summary>The cheer of somebody who watches, as both players and all who watch see it.</summary>
public sealed partial class ObserverConfettiParticle : Component
{
    const float LIFE_TIME = 5;

    /// <summary>The field must be seen behind them.</summary>
    const int MAX_SHOWN = 3;

    /// <summary>For the side shown as the own one.</summary>
    public static void CreateBlue(SceneObject parent) => Create("BlueConfetti", parent);
    public static void CreateRed(SceneObject parent) => Create("RedConfetti", parent);

    static void Create(string name, SceneObject parent)
    {
        if (parent.Children.Count(static child => child.Get<ObserverConfettiParticle>() is not null) < MAX_SHOWN)
            Templates.Copy(name, parent)!.Position = default;
    }

    protected override void OnStart() => Object.DestroyAfter(LIFE_TIME);
}
