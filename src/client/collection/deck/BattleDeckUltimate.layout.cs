using Quillmark.Engine;

partial class BattleDeckUltimate
{
    const float SIZE = 224;

    public static BattleDeckUltimate New(SceneObject parent)
    {
        var root = UiParts.Drawing("Ultimate", "button_ultimate", parent, SIZE).Object;
        var picture = UiParts.Drawing("Picture", "SuperpowerMeteorRainIcon", root, SIZE * 0.68f, SIZE * 0.68f).At(0, 4);
        var mana = UiParts.Drawing("Mana", "icon_mana", root, 74).At(-32, -28, 1, 1);
        var number = UiParts.Text("Number", mana.Object, 46, 62).At(0, -4);
        var self = root.Add<BattleDeckUltimate>(u => (u.m_UltImage, u.m_ManaValue) = (picture, number));
        root.Add<JXButton>(b => b.m_OnClick = self.OnClick);
        return self;
    }
}
