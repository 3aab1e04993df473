namespace Quillmark.Engine;

/// <summary>Multiplies its opacity into everything below.</summary>
public sealed class OpacityGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>False takes the whole subtree out of reach of the pointer. Opacity alone does not.</summary>
    public bool BlocksPointer { get; set; } = true;
}
