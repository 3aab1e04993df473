namespace Quillmark.Engine;

/// <summary>Pointer, keys and text of this frame, taken from what the host reported since the last one.</summary>
static class InputState
{
    public static void Step() { }
    public static void Reset() { }
}
