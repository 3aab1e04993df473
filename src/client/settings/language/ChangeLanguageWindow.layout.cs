using Quillmark.Engine;

partial class ChangeLanguageWindow
{
    const float WIDTH = 461, HEIGHT = 163, GAP = 20;
    const float ABOVE = 140, BELOW = 74;

    /// <summary>More languages than this stand in two columns.</summary>
    const int COLUMN = 6;

    /// <summary>More rows than this are scrolled.</summary>
    const int ROWS = 7;

    [Template("ChangeLanguageWindow")]
    static SceneObject Layout()
    {
        var languages = Offered;
        var columns = languages.Length > COLUMN ? 2 : 1;
        var rows = (languages.Length + columns - 1) / columns;
        var height = Math.Min(rows, ROWS) * (HEIGHT + GAP) - GAP;
        var self = WindowFrame.New<ChangeLanguageWindow>(1024, ABOVE + height + BELOW, "SETTINGS_LANGUAGE");
        var globe = UiParts.Drawing("Globe", "globe", self.Object.Find("Ribbon")!, 173).At(50, 8, 0);
        globe.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.SWAY, 5, 3));
        var list = ScrollView.New("Languages", 2 * WIDTH + GAP, height, self.Object);
        list.Rect!.AnchorAt(0.5f, 1, new(0.5f, 1)).AnchoredPosition = new(0, -ABOVE);
        LayoutGroup.Grid(list.Content.Object, new(columns == 1 ? 2 * WIDTH + GAP : WIDTH, HEIGHT), new(GAP));
        list.Content.Object.Add<FitContent>(static f => f.FitsWidth = false);
        list.Object.Add<ScrollView_catcher>();
        foreach (var language in languages)
            ChangeCurrentLanguageBtn.New(self, language, list.Content.Object);
        return self.Object;
    }
}
