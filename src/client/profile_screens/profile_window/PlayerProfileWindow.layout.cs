using Quillmark.Engine;

partial class PlayerProfileWindow
{
    const float WIDTH = 1126;

    [Template("MyPlayerProfileWindow")]
    static SceneObject MyLayout()
    {
        var root = WindowFrame.New<PlayerProfileWindow>(WIDTH, 1866).Object;
        PlayerProfileWindow_inbox.New(root).Active = false;
        return root;
    }

    [Template("PlayerProfileWindow")]
    static SceneObject Layout() => WindowFrame.New<PlayerProfileWindow>(WIDTH, 1987).Object;
}
