/// <summary>Goes round its parent's origin, from the top to the right.</summary>
public sealed class Circle : Component
{
    public bool m_RunInEditor;

    /// <summary>Radians in a second.</summary>
    public float m_Speed = 10;
    public float m_Radius = 50;

    float _tick;

    protected override void OnFrame()
    {
        if (!m_RunInEditor)
            return;
        _tick += m_Speed * Clock.FrameTime;
        Object.LocalPosition = new(m_Radius * MathF.Sin(_tick), m_Radius * MathF.Cos(_tick), 0);
    }
}
