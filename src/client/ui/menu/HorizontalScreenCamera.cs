/// <summary>Looks at a layer before the pages, which goes by twice as fast as they do.</summary>
public sealed class HorizontalScreenCamera : Component
{
    const float SPEED = -2;

    public SceneObject m_ContentTransform = null!;

    /// <summary>Where the content stands while the camera is at its own place.</summary>
    public float m_DefaultContentX = -3072;

    float m_SelfDisplacementX;

    protected override void OnCreated()
    {
        m_SelfDisplacementX = Object.LocalPosition.X;
    }

    protected override void OnLateFrame() => Object.LocalPosition = Object.LocalPosition with
    {
        X = m_SelfDisplacementX + (m_ContentTransform.LocalPosition.X - m_DefaultContentX) * SPEED,
    };
}
