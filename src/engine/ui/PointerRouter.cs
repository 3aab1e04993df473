namespace Quillmark.Engine;

/// <summary>Finds what lies under the pointer and tells it.</summary>
static class PointerRouter
{
    /// <summary>Called before anything of the frame runs: the player hits what was on the screen.</summary>
    public static void ListElements() { }
    public static void Dispatch() { }
    public static void Reset() { }
}
