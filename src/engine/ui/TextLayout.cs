namespace Quillmark.Engine;

/// <summary>A text broken into lines and measured in world units, ready to be drawn.</summary>
public sealed class TextLayout;
