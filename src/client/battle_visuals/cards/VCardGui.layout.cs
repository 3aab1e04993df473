partial class VCardGui
{
    [Template("VCardGui")]
    static SceneObject Layout()
    {
        var root = UiRect.New("VCardGui", 220, 220);
        var self = root.Add<VCardGui>();
        self.m_CanvasGroupe = root.Add<OpacityGroup>();

        self.m_Progress = UiRect.New("Health", 175, 45, root);
        self.m_Progress.Rect!.AnchoredPosition = new(13, -78);
        UiParts.Drawing("Back", "bar_back", self.m_Progress, 175, 45);
        self.m_ProgressImage = UiParts.Drawing("Fill", "bar_fill_player", self.m_Progress, 164, 34);
        self.m_YouProgressSprite = SpriteLibrary.Find("bar_fill_player");
        self.m_OponentProgressSprite = SpriteLibrary.Find("bar_fill_enemy");

        self.m_HealthBack = UiParts.Drawing("LevelBack", "badge_player", root, 58).At(-79, -77);
        self.m_BlueBackSprite = SpriteLibrary.Find("badge_player");
        self.m_RedBackSprite = SpriteLibrary.Find("badge_enemy");
        self.m_LevelText = Number("Level", 30, self.m_HealthBack.Object);
        self.m_HealthText = Number("HealthText", 40, self.m_Progress).At(11, 0);

        self.m_LevelDropImage = UiParts.Drawing("Mana", "icon_mana", root, 58).At(86, 78);
        self.m_LevelDropText = Number("ManaText", 32, self.m_LevelDropImage.Object).At(0, -5);
        return root;
    }

    static Label Number(string name, float size, SceneObject parent)
    {
        var text = UiParts.Text(name, parent, size, 120);
        text.Outline = 0.24f;
        return text;
    }
}
