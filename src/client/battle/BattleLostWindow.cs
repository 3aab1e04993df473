using Quillmark.Engine;

/// <summary>For who stands in the menu all of a sudden: his battle's room is gone, and no result has come.</summary>
public sealed class BattleLostWindow : Component
{
    public static void CreateWindow() => Window.Create<BattleLostWindow>();

    [Template("BattleLostWindow")]
    static SceneObject Layout()
    {
        var root = WindowFrame.New<BattleLostWindow>(900, 640, "ERR_WIN_CAPTION").Object;
        UiParts.Drawing("Battle", "icon_battle", root, 200).At(0, 100).IsGrey = true;
        var text = UiParts.Text("Text", root, 46, 640, "BATTLE_CUT_OFF").At(0, -74);
        (text.Wraps, text.Rect!.Height) = (true, 130);
        GameButton.New("Continue", GameButton.eLook.GREEN, 420, 140, root, "FIGHT_FINAL_WINDOW_CONTINUE").At(0, 104, 0.5f, 0).m_OnClick = () => root.Get<Window>()!.CloseWindow();
        return root;
    }
}
