partial class CardToFind
{
    public const float SIZE = 168;
    const float PLATE = 44;

    public static CardToFind Create(eCard card, SceneObject parent)
    {
        var root = UiRect.New(card.ToString(), SIZE, SIZE, parent);
        var frame = UiParts.Drawing("Frame", "frame_common", root, SIZE, SIZE);
        var figure = UiParts.Drawing("Figure", "CardDwarf", root, SIZE * 0.86f, SIZE * 0.86f).At(0, -SIZE * 0.05f);
        var role = UiParts.Drawing("Role", "RoleTankIcon", root, 46, 46).At(16, -16, 0, 1);
        var plate = UiParts.Drawing("Plate", "bar_back", root, SIZE, PLATE).At(0, PLATE / 2 - 4, 0.5f, 0).Object;
        var arena = UiParts.Text("Arena", plate, 29, SIZE - 20);
        arena.Colour = Colour.Hex("#C9D6FF");
        var find = UiParts.Text("Find", plate, 29, SIZE - 20, "DECK_FIND_ME");
        find.Colour = Colour.Hex("#FFF08A");
        var self = root.Add<CardToFind>(c =>
        {
            (c.m_Frame, c.m_CardImage, c.m_CardRoleIconsImage) = (frame, figure, role);
            (c.m_ArenaBack, c.m_NotFoundBack, c.m_ArenaText) = (arena.Object, find.Object, arena);
        });
        self.Init(card);
        root.Add<JXButton>(b =>
        {
            b.m_OnClick = self.OnClick;
            b.m_IsScaleAnimActive = self.m_IsNotFoundMode;
            b.m_SoundName = self.m_IsNotFoundMode ? b.m_SoundName : "";
        });
        return self;
    }
}
