partial class RewardFlyObject
{
    const float SIZE = 130;
    const float TRAIL_SIZE = 96;
    const float CHEST_SIZE = 208;

    [TemplateFamily]
    static IEnumerable<(string, Func<SceneObject>)> Layouts() =>
    [
        ("FlyObjCoins", static () => New("FlyObjCoins", "icon_gold", trail: 4)),
        ("FlyObjCrystals", static () => New("FlyObjCrystals", "icon_gem", trail: 4)),
        ("FlyObjXp", static () => New("FlyObjXp", "icon_xp", trail: 2)),
        ("FlyObjRaiting", static () => New("FlyObjRaiting", "icon_crown")),
        ("FlyObjChest", static () => New("FlyObjChest", "WoodenChestCloseIcon", isChest: true)),
        ("FlyObjSculls", static () => New("FlyObjSculls", "icon_skull")),
        ("FlyObjQuestChestPoints", static () => New("FlyObjQuestChestPoints", "icon_quest_point")),
    ];

    static SceneObject New(string name, string sprite, bool isChest = false, int trail = 0)
    {
        var root = UiRect.New(name, 0, 0);
        var pictures = new Image[trail];
        for (var i = 0; i < trail; i++)
            pictures[i] = UiParts.Drawing("Trail", sprite, root, TRAIL_SIZE);
        var picture = UiParts.Drawing("Picture", sprite, root, SIZE);
        var chest = isChest ? ClosedChest.New("Chest", root, CHEST_SIZE) : null;
        var count = UiParts.Text("Count", root, 72, 360).At(0, 100);
        (count.Colour, count.LowerColour) = (Colour.Hex("#FFF08A"), Colour.Hex("#FFB92E"));
        root.Add<RewardFlyObject>(f => (f.m_FlyObj, f.m_Count, f.m_Chest, f.m_Trail) = (picture, count, chest, pictures));
        return root;
    }
}
