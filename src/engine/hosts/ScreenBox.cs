namespace Quillmark.Engine;

/// <summary>An area of the desktop or of a window, measured from the upper-left corner. It has the memory layout of SDL's rectangles.</summary>
public readonly record struct ScreenBox(int X, int Y, int Width, int Height);
