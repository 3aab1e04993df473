/// <summary>For who stands in the menu all of a sudden: his battle has ended without him, or a recorded one could not be shown to its end.</summary>
public sealed class BattleFaultWindow : Component
{
    public const string LOST = "BATTLE_CUT_OFF", MISSED = "BATTLE_MISSED", LEFT = "BATTLE_LEFT";

    public Image m_Picture = null!;
    public LanguageStr m_Text = null!;

    /// <summary>As this menu's one piece of news.</summary>
    public static void TellInMenu(string textId) => TellInMenu(w => w.m_Text.SetNewTextId(textId));

    /// <summary>To who has watched a friend, or wanted to.</summary>
    public static void TellWatcher(string textId) => TellInMenu(w =>
    {
        w.Caption().Get<LanguageStr>()!.SetNewTextId("FRIEND_WATCH");
        w.m_Picture.Sprite = SpriteLibrary.Find("eye");
        w.m_Text.SetNewTextId(textId);
    });

    /// <param name="end">How his own battle went on; null when nobody knows.</param>
    /// <param name="isCutOff">It was his link that left it.</param>
    public static void TellInMenu(IBattleFinalReward? end, bool isCutOff) => TellInMenu(w => w.Init(end, isCutOff));

    static void TellInMenu(Action<BattleFaultWindow> init) => MainMenuReturn.TellLater(() =>
    {
        UnaskedWindows.Skip();
        Window.Create(init);
    });

    void Init(IBattleFinalReward? end, bool isCutOff)
    {
        this.Caption().Get<LanguageStr>()!.SetNewTextId(end switch
        {
            null => "ERR_WIN_CAPTION",
            { pr_IsWin: true } => "FIGHT_FINAL_WINDOW_WIN",
            { pr_IsLose: true } => "FIGHT_FINAL_WINDOW_LOSE",
            _ => "FIGHT_FINAL_WINDOW_DRAW",
        });
        m_Text.SetNewTextId(end is null ? LOST : end.pr_IsLose && !isCutOff ? LEFT : MISSED);
        (m_Picture.Sprite, m_Picture.IsGrey) = (SpriteLibrary.Find("icon_battle"), end?.pr_IsWin != true);
        // A short text, of which one word would be left for the second line.
        if (m_Text.m_Id == LOST)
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
