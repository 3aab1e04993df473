namespace Quillmark.Engine;

/// <summary>Clips the object and its subtree to the object's rectangle. Nested rectangles intersect.</summary>
public sealed class ClipRect : Component;
