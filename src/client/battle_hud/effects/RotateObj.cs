/// <summary>Turns without end.</summary>
public sealed class RotateObj : Component
{
    /// <summary>Degrees in a second.</summary>
    public float m_Speed = 10;

    protected override void OnFrame() => Object.LocalTurn += Clock.FrameTime * m_Speed;
}
