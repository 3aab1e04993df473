/// <summary>Gives a background its normal size when it appears, whatever the scale of its canvas.</summary>
public sealed class MainMenuBackScaler : Component
{
    public SceneObject m_SelfCanvas = null!;

    protected override void OnStart()
    {
        Object.LocalScale = new(1 / m_SelfCanvas!.LocalScale.X);
    }
}
