using Quillmark.Engine;

partial class PlayerProfileWindow_inbox
{
    /// <summary>Fills the parent, which is the inside of the window's panel.</summary>
    public static SceneObject New(SceneObject parent)
    {
        var root = UiRect.Fill("Inbox", parent);
        root.Add<PlayerProfileWindow_inbox>();
        return root;
    }
}
