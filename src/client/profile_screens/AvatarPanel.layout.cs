partial class AvatarPanel
{
    const float PORTRAIT = 150;

    public static UiRect New(SceneObject parent)
    {
        var root = UiRect.New("Avatar", 420, PORTRAIT, parent);
        var bar = UiParts.Drawing("XP", "bar_back", root, 0, 60).At(0, 14).Across(PORTRAIT / 2, 0);
        var fill = UiParts.Drawing("Fill", "bar_fill_xp", UiRect.Fill("Room", bar.Object, 7.5f, 7.5f, 7.5f, 7.5f), 0, 0);
        fill.Rect!.Stretch();
        var xp = UiParts.Text("Count", bar.Object, 32, 0).At(0, 0).Across(PORTRAIT / 2 + 24, 14);
        var portrait = MainMenuPlayerProfileBtn.New(root, PORTRAIT).At(PORTRAIT / 2, 0, 0);
        var badge = UiParts.Drawing("Level", "badge_player", portrait.Object, 78).At(-12, 22, 1, 0);
        var level = UiParts.Text("Number", badge.Object, 40, 60).At(0, 2);
        root.Add<AvatarPanel>(p => (p.m_ProgressImage, p.m_ProgressValue, p.m_LevelValue, p.m_XPIcon) = (fill, xp, level, badge));
        return root.Rect!;
    }
}
