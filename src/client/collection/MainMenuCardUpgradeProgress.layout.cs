partial class MainMenuCardUpgradeProgress
{
    /// <param name="topTextId">Text for a card at its highest level. If empty, the number of spare copies is shown instead.</param>
    /// <param name="showsPrice">True to show the price of the spare copies, if a card at its highest level has any.</param>
    public static MainMenuCardUpgradeProgress New(SceneObject parent, float width, float height, string topTextId = "", bool showsPrice = false)
    {
        var root = UiParts.Drawing("Progress", "progress_back", parent, width, height);
        var inside = UiRect.Fill("Room", root.Object, 7, 7, 7, 7);
        var fill = UiParts.Drawing("Fill", "bar_fill_player", inside, 0, 0);
        fill.Rect!.Stretch();
        var full = UiParts.Drawing("Full", "progress_fill_gold", inside, 0, 0);
        full.Rect!.Stretch();
        var top = topTextId.Length > 0 ? UiParts.Text("Top", full.Object, height * 0.68f, width, topTextId) : null;
        var count = UiParts.Text("Count", root.Object, height * 0.68f, width);
        var plate = UiParts.Drawing("Level", "badge_player", root.Object, height * 1.3f).At(height * 0.45f, 0, 0);
        var level = UiParts.Text("Number", plate.Object, height * 0.8f, height * 1.1f).At(0, height * 0.03f);
        var holder = UiRect.New("ArrowPlace", 0, 0, root.Object);
        holder.Rect!.At(-height * 0.4f, 0, 1);
        var arrow = UiRect.New("Arrow", 0, 0, holder);
        UiParts.Drawing("Sign", "hint_arrow", arrow, height * 1.3f);
        return root.Object.Add<MainMenuCardUpgradeProgress>(p =>
        {
            (p.m_ProgressImage, p.m_MaxProgressImage, p.m_CardProgressText) = (fill, full.Object, count);
            (p.m_CardLevelText, p.m_LevelArrowImage, p.m_Arrow) = (level, plate, arrow);
            p.m_TopText = top;
            p.m_Coin = showsPrice ? UiParts.Drawing("Coin", "icon_gold", root.Object, height * 1.1f).At(-height * 0.45f, 0, 1).Object : null;
        });
    }

    /// <summary>Places the texts between the level badge on the left and the arrow or coin on the right, as far as these are shown.</summary>
    void PlaceTexts(bool hasArrow)
    {
        var (width, height) = (Rect!.Width, Rect.Height);
        var left = height * (m_LevelArrowImage.Object.Active ? 1.1f : 0.25f);
        var right = width - height * (hasArrow && m_Arrow.Parent!.Active || m_Coin is { Active: true } ? 0.95f : 0.25f);
        Place(m_CardProgressText);
        if (m_TopText is not null)
            Place(m_TopText);

        void Place(Label text)
        {
            text.Rect!.Width = right - left;
            text.At((left + right - width) / 2, height * 0.04f);
        }
    }
}
