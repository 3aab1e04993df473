partial class CurrencyPanel
{
    const float HEIGHT = 67;

    [Template("CurrencyPanel")]
    static SceneObject Layout()
    {
        var root = UiRect.New("CurrencyPanel", 0, 130);
        root.Rect!.At(0, -65, 0, 1).Across();
        root.Add<OpacityGroup>();

        var level = Part("Level", root, 0, 0.35f, 54, 6);
        var inside = UiRect.Fill("Room", level, 8.4f, 8.4f, 8.4f, 8.4f);
        var fill = UiParts.Drawing("Fill", "bar_fill_xp", inside, 0, 0);
        fill.Rect!.Stretch();
        var xp = UiParts.Text("XP", level, 35, 220).At(10, 0).Across(30, 0);
        var badge = UiParts.Drawing("Badge", "badge_player", level, 106).At(8, -2, 0);
        var number = UiParts.Text("Number", badge.Object, 54, 80);
        level.Add<UserLvlPanel>(p => (p.m_ProgressImage, p.m_ProgressValue, p.m_LevelValue, p.m_XPIcon) = (fill, xp, number, badge));

        var self = root.Add<CurrencyPanel>(p => p.m_XPCanvasCanvasGroup = level.Get<OpacityGroup>()!);
        var (gold, goldIcon, goldText) = Purse("Gold", root, "icon_gold", 0.35f, 0.68f, self.OnCoinsClick);
        gold.Add<CoinsPanel>(p => (p.m_ToObj, p.m_Label) = (goldIcon, goldText));
        self.m_CoinsCanvasGroup = gold.Get<OpacityGroup>()!;
        var (gems, gemsIcon, gemsText) = Purse("Gems", root, "icon_gem", 0.68f, 1, self.OnCrystalsClick);
        gems.Add<CrystalsPanel>(p => (p.m_ToObj, p.m_Label) = (gemsIcon, gemsText));
        self.m_CrystalsCanvasGroup = gems.Get<OpacityGroup>()!;
        return root;
    }

    static SceneObject Part(string name, SceneObject root, float from, float to, float left, float right)
    {
        var bar = UiParts.Drawing(name, "bar_back", root, 0, HEIGHT).At(0, -66, 0, 1).Across(left, right, from, to);
        bar.Object.Add<OpacityGroup>();
        return bar.Object;
    }

    static (SceneObject Part, SceneObject Icon, Label Text) Purse(string name, SceneObject root, string icon, float from, float to, Action onClick)
    {
        var bar = Part(name, root, from, to, 44, 22);
        var text = UiParts.Text("Text", bar, 40, 0, align: TextAlign.Right).Across(64, 86);
        var drawing = UiParts.Drawing("Icon", icon, bar, 87).At(22, 0, 0);
        UiParts.Drawing("Plus", "button_green", bar, 74, 74).At(-33, 0, 1);
        UiParts.Drawing("PlusSign", "plus", bar, 44).At(-33, 3, 1);
        bar.Add<JXButton>(b => (b.m_OnClick, b.m_ColliderBorder) = (onClick, 20));
        bar.Add<Canvas>(static c => (c.Order, c.IsFixed, c.Enabled) = ((int)MainMenuScene.eOrder.PURSE, true, false));
        return (bar, drawing.Object, text);
    }
}
