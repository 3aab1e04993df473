partial class AbilitiesUlt
{
    public const float SIZE = 157;

    public static AbilitiesUlt Create(eUltimate ultimate, SceneObject parent, AbilitiesUltSelected popup)
    {
        var root = UiRect.New(ultimate.ToString(), SIZE, SIZE, parent);
        var shadow = UiParts.Drawing("Shadow", "fx_glow", root, SIZE * 1.5f).At(0, -10);
        shadow.Colour = Colour.Hex("#1A0F3AC0");
        var frame = UiParts.Drawing("Frame", "button_round", root, SIZE);
        var picture = UiParts.Drawing("Picture", "SuperpowerMeteorRainIcon", root, SIZE * 0.86f, SIZE * 0.86f).At(0, 4);
        picture.Object.Add<FlyIn>();
        var mana = UiParts.Drawing("Mana", "icon_mana", root, 66).At(-10, -14, 1, 1);
        var number = UiParts.Text("Number", mana.Object, 32, 50).At(0, -5);
        var plate = UiParts.Drawing("Plate", "bar_back", root, 168, 50).At(0, 14, 0.5f, 0);
        var level = UiParts.Text("Level", plate.Object, 34, 150);
        level.Colour = Colour.Hex("#C9D6FF");
        var self = root.Add<AbilitiesUlt>(u =>
        {
            (u.m_Frame, u.m_UltImage, u.m_ManaIcon, u.m_ManaText) = (frame, picture, mana.Object, number);
            (u.m_BackPanel, u.m_DescriptionPanel, u.m_AvailableOnArenaText) = (shadow.Object, plate.Object, level);
            (u.m_NewIcon, u.m_SelectedPrefab) = (NewMark.New(root), popup);
        });
        self.m_NewIcon.Rect!.AnchorAt(0.5f, 1, new(0.5f));
        self.Init(ultimate);
        root.Add<JXButton>(b =>
        {
            b.m_OnClick = self.OnClick;
            b.m_IsScaleAnimActive = self.pr_IsPossibleUse;
            b.m_SoundName = self.pr_IsPossibleUse ? b.m_SoundName : "";
        });
        return self;
    }
}
