namespace Quillmark.Engine;

/// <summary>A part of all screens together, from the upper left corner.</summary>
public readonly record struct ScreenBox(int X, int Y, int Width, int Height);
