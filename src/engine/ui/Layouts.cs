namespace Quillmark.Engine;

/// <summary>Containers that wait for the layout step of the frame.</summary>
static class Layouts
{
    public static void MarkResized(SceneObject resized) { }
    public static void Run() { }
    public static void Reset() { }
}
