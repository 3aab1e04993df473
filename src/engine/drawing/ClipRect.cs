namespace Quillmark.Engine;

/// <summary>Clips everything below to its rectangle; nested ones intersect.</summary>
public sealed class ClipRect : Component;
