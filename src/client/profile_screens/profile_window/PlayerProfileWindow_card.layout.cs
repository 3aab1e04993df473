partial class PlayerProfileWindow_card
{
    public const float SIZE = 190;

    const string TEMPLATE = "ProfileCard_";

    public static PlayerProfileWindow_card Original(eCardRarity rarity) => Templates.Original<PlayerProfileWindow_card>(TEMPLATE + rarity)!;

    [TemplateFamily]
    static IEnumerable<(string, Func<SceneObject>)> Layouts() =>
        Enumerable.Range(0, (int)eCardRarity._END).Select(static rarity => (TEMPLATE + (eCardRarity)rarity, (Func<SceneObject>)(() => New((eCardRarity)rarity))));

    static SceneObject New(eCardRarity rarity)
    {
        var root = UiRect.New(TEMPLATE + rarity, SIZE, SIZE);
        var face = CardFace.New("Face", root, SIZE);
        face.m_Frame.Sprite = SpriteLibrary.Find(RarityFrame.GetImageName(rarity));
        var (level, maxLevel) = (Badge("Level", "badge_player"), Badge("MaxLevel", "badge_max"));
        var self = root.Add<PlayerProfileWindow_card>(c =>
        {
            c.m_CardsTee = root.Add<ZORIZ.JXAtlasTeeConnection>(static t => t.m_AtlasTee = new("cards"));
            c.m_CardImage = face.m_Figure;
            (c.m_LevelIcon, c.m_LvlNum, c.m_MaxLevelIcon, c.m_LvlNumOrange) = (level.Badge, level.Number, maxLevel.Badge, maxLevel.Number);
        });
        root.Add<TouchArea>();
        root.Add<JXButton>(b => b.m_OnClick = self.OnSelfClick);
        return root;

        (SceneObject Badge, Label Number) Badge(string name, string sprite)
        {
            var badge = UiParts.Drawing(name, sprite, root, 64).At(0, 8, 0.5f, 0).Object;
            return (badge, UiParts.Text("Number", badge, 40, 54).At(0, 2));
        }
    }
}
