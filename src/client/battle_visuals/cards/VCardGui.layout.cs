using Quillmark.Engine;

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
        NewImage("Back", "bar_back", 175, 45, self.m_Progress);
        self.m_ProgressImage = NewImage("Fill", "bar_fill_player", 164, 34, self.m_Progress);
        self.m_YouProgressSprite = SpriteLibrary.Find("bar_fill_player");
        self.m_OponentProgressSprite = SpriteLibrary.Find("bar_fill_enemy");

        self.m_HealthBack = NewImage("LevelBack", "badge_player", 58, 58, root, -79, -77);
        self.m_BlueBackSprite = SpriteLibrary.Find("badge_player");
        self.m_RedBackSprite = SpriteLibrary.Find("badge_enemy");
        self.m_LevelText = NewText("Level", 30, self.m_HealthBack.Object);
        self.m_HealthText = NewText("HealthText", 40, root, 24, -78);

        self.m_LevelDropImage = NewImage("Mana", "icon_mana", 58, 58, root, 86, 78);
        self.m_LevelDropText = NewText("ManaText", 32, self.m_LevelDropImage.Object, 0, -5);
        return root;
    }

    static Image NewImage(string name, string sprite, float width, float height, SceneObject parent, float x = 0, float y = 0)
    {
        var made = UiRect.New(name, width, height, parent);
        made.Rect!.AnchoredPosition = new(x, y);
        return made.Add<Image>(i =>
        {
            i.Sprite = SpriteLibrary.Find(sprite);
            i.CatchesPointer = false;
        });
    }

    static Label NewText(string name, float size, SceneObject parent, float x = 0, float y = 0)
    {
        var made = UiRect.New(name, 120, 50, parent);
        made.Rect!.AnchoredPosition = new(x, y);
        return made.Add<Label>(l =>
        {
            l.Size = size;
            l.Outline = 0.24f;
            l.CatchesPointer = false;
        });
    }
}
