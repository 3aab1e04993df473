/// <summary>Keeps a background at its normal size, whatever the scale of its canvas.</summary>
public sealed class MainMenuBackScaler : Component
{
    public SceneObject m_SelfCanvas = null!;

    protected override void OnStart()
    {
        Object.LocalScale = new(1 / m_SelfCanvas!.LocalScale.X);
    }
}
