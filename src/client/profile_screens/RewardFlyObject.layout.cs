using Quillmark.Engine;

partial class RewardFlyObject
{
    const float SIZE = 130;
    const float CHEST_SIZE = 208;

    [TemplateFamily]
    static IEnumerable<(string, Func<SceneObject>)> Layouts() =>
    [
        ("FlyObjCoins", static () => New("FlyObjCoins", "icon_gold")),
        ("FlyObjCrystals", static () => New("FlyObjCrystals", "icon_gem")),
        ("FlyObjXp", static () => New("FlyObjXp", "star_on")),
        ("FlyObjRaiting", static () => New("FlyObjRaiting", "icon_crown")),
        ("FlyObjChest", static () => New("FlyObjChest", "WoodenChestCloseIcon", isChest: true)),
        ("FlyObjSculls", static () => New("FlyObjSculls", "icon_skull")),
        ("FlyObjQuestChestPoints", static () => New("FlyObjQuestChestPoints", "icon_quests")),
    ];

    static SceneObject New(string name, string sprite, bool isChest = false)
    {
        var root = UiRect.New(name, 0, 0);
        var picture = UiParts.Drawing("Picture", sprite, root, SIZE);
        var chest = isChest ? ClosedChest.New("Chest", root, CHEST_SIZE) : null;
        var count = UiParts.Text("Count", root, 72, 360).At(0, 100);
        (count.Colour, count.LowerColour) = (Colour.Hex("#FFF08A"), Colour.Hex("#FFB92E"));
        root.Add<RewardFlyObject>(f => (f.m_FlyObj, f.m_Count, f.m_Chest) = (picture, count, chest));
        return root;
    }
}
