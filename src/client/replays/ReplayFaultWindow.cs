using Quillmark.Engine;
using ZORIZ;

/// <summary>Says why a recorded battle could not be shown, or not to its end.</summary>
public sealed class ReplayFaultWindow : Component
{
    public LanguageStr m_Text = null!;

    public static void CreateWindow(string textId) => Window.Create<ReplayFaultWindow>(w => w.m_Text.SetNewTextId(textId));

    [Template("ReplayFaultWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ReplayFaultWindow>(900, 640, "WND_TVQ_CAPTION");
        var root = self.Object;
        UiParts.Drawing("TV", "tv", root, 200).At(0, 100).IsGrey = true;
        var text = UiParts.Text("Text", root, 46, 780, "REPLAY_DAMAGED").At(0, -74);
        (text.Wraps, text.Rect!.Height) = (true, 130);
        self.m_Text = text.Get<LanguageStr>()!;
        GameButton.New("Continue", GameButton.eLook.GREEN, 420, 140, root, "FIGHT_FINAL_WINDOW_CONTINUE").At(0, 104, 0.5f, 0).m_OnClick = () => root.Get<Window>()!.CloseWindow();
        return root;
    }
}
