namespace Quillmark.Engine;

/// <summary>Progress of loading or unloading a scene.</summary>
public sealed class SceneOperation
{
    internal const float READY = 0.9f;

    internal SceneOperation(bool isHeld) => IsReleased = !isHeld;

    /// <summary>From 0 to 0.9 while the scene's sprites are loaded; 1 when the operation is finished or cancelled.</summary>
    public float Progress { get; internal set; }

    public bool IsDone => Progress >= 1;

    internal bool IsReleased { get; private set; }

    /// <summary>Allows the scene to open. Only needed if <see cref="Scenes.Load"/> was called with <c>hold: true</c>.</summary>
    public void AllowActivation() => IsReleased = true;
}
