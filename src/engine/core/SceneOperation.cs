namespace Quillmark.Engine;

/// <summary>Progress and release of one load or unload.</summary>
public sealed class SceneOperation
{
    internal const float Ready = 0.9f;

    internal SceneOperation(bool isHeld) => IsReleased = !isHeld;

    /// <summary>Up to 0.9 while loading; 1 when the scene stands.</summary>
    public float Progress { get; internal set; }

    public bool IsDone => Progress >= 1;

    internal bool IsReleased { get; private set; }

    public void AllowActivation() => IsReleased = true;
}
