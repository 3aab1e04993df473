partial class BattleDeckUltimate
{
    const float SIZE = 224;

    public static BattleDeckUltimate New(SceneObject parent)
    {
        var root = UiParts.Drawing("Ultimate", "button_ultimate", parent, SIZE).Object;
        var picture = UiParts.Drawing("Picture", "SuperpowerMeteorRainIcon", root, SIZE * 0.68f, SIZE * 0.68f).At(0, 4);
        picture.Object.Add<FlyIn>();
        var mana = UiParts.Drawing("Mana", "icon_mana", root, 76).At(-30, -38, 1, 1);
        var number = UiParts.Text("Number", mana.Object, 37, 60).At(0, -6);
        var self = root.Add<BattleDeckUltimate>(u => (u.m_UltImage, u.m_ManaValue) = (picture, number));
        root.Add<JXButton>(b => b.m_OnClick = self.OnClick);
        return self;
    }
}
