/// <summary>For who stands in the menu all of a sudden: his battle is lost with its room or because he left it, or a recorded one could not be shown to its end.</summary>
public sealed class BattleFaultWindow : Component
{
    // Those of its texts that speak of a battle of his own.
    public const string LOST = "BATTLE_CUT_OFF", LEFT = "BATTLE_LEFT";

    public Image m_Picture = null!;
    public LanguageStr m_Text = null!;

    /// <summary>As this menu's one piece of news.</summary>
    public static void TellInMenu(string textId) => MainMenuReturn.TellLater(() =>
    {
        UnaskedWindows.Skip();
        Window.Create<BattleFaultWindow>(w => w.Init(textId));
    });

    void Init(string textId)
    {
        m_Text.SetNewTextId(textId);
        if (textId is not (LOST or LEFT))
            return;
        this.Caption().Get<LanguageStr>()!.SetNewTextId(textId == LEFT ? "FIGHT_FINAL_WINDOW_LOSE" : "ERR_WIN_CAPTION");
        m_Picture.Sprite = SpriteLibrary.Find("icon_battle");
        // A short text, of which one word would be left for the second line.
        if (textId == LOST)
            m_Text.Rect!.Width = 640;
    }

    [Template("BattleFaultWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<BattleFaultWindow>(900, 640, "WND_TVQ_CAPTION");
        var root = self.Object;
        self.m_Picture = UiParts.Drawing("Picture", "tv", root, 200, 200).At(0, 100);
        (self.m_Picture.IsGrey, self.m_Picture.KeepsProportions) = (true, true);
        var text = UiParts.Text("Text", root, 46, 780, "REPLAY_DAMAGED").At(0, -74);
        (text.Wraps, text.Rect!.Height) = (true, 130);
        self.m_Text = text.Get<LanguageStr>()!;
        GameButton.New("Continue", GameButton.eLook.GREEN, 420, 140, root, "FIGHT_FINAL_WINDOW_CONTINUE").At(0, 104, 0.5f, 0).m_OnClick = () => root.Get<Window>()!.CloseWindow();
        return root;
    }
}
