partial class MagicStonesNotification
{
    const float STONE_SIZE = 166.63f;
    const float SLOT_SIZE = 78.13f;
    const float SLOT_Y = 14;
    const float SLOT_DISTANCE = 130;

    [Template("MagicStoneNotification")]
    static SceneObject Layout()
    {
        var root = UiRect.New("MagicStoneNotification", 0, 0);
        var stones = UiParts.Drawing("Stones", "panel", root, 860, 164).Object;
        var self = root.Add<MagicStonesNotification>();
        self.m_Panel1 = stones.Add<OpacityGroup>();
        (self.m_Nums, self.m_Checks) = (new Label[MagicStoneLook.All.Length], new SceneObject[MagicStoneLook.All.Length]);
        for (var i = 0; i < MagicStoneLook.All.Length; i++)
        {
            var slot = UiParts.Drawing(MagicStoneLook.All[i].Stone, MagicStoneLook.All[i].Stone, stones, SLOT_SIZE).At(SLOT_DISTANCE * (i - 2.5f), SLOT_Y);
            self.m_Nums[i] = UiParts.Text("Num", slot.Object, 38, 80).At(0, -58);
            // The stone flies to the middle of this object, where it covers the image of the same stone.
            self.m_Checks[i] = UiRect.New("Check", 0, 0, slot.Object);
            UiParts.Drawing("Tick", "tick", self.m_Checks[i], 44).At(0, -58);
        }

        var combo = UiParts.Drawing("Combo", "panel", root, 860, 172).Object;
        self.m_Panel2 = combo.Add<OpacityGroup>();
        self.m_Light = UiParts.Drawing("Light", "fx_glow", combo, 300).At(-320, 0);
        self.m_Stone = UiParts.Drawing("Stone", MagicStoneLook.All[0].Stone, combo, STONE_SIZE).At(-320, 0);
        self.m_Particles = Array.ConvertAll(MagicStoneLook.All, look =>
        {
            var sparks = ParticleEffect.New("Sparks", ParticleLooks.Burst(look.Light, look.Light), combo).Object;
            sparks.LocalPosition = new(-320, 0, 0);
            sparks.Active = false;
            return sparks;
        });
        self.m_Text1 = UiParts.Text("Name", combo, 60, 580).At(90, 34);
        self.m_Text2 = UiParts.Text("Info", combo, 36, 600).At(90, -38);
        root.Add<KeyframePlayer>(static player => player.Add(new KeyframeClip(INTRO, 0.9f)
            .Place("Combo", Ease.Smooth, (0, 0, HIDDEN_Y), (0.35f, 0, 0), (0.9f, 0, 0))
            .Opacity("Combo", Ease.Linear, (0, 0), (0.35f, 1))
            .Scale("Stone", Ease.Overshoot, (0, 0), (0.35f, 0), (0.75f, 1), (0.9f, 1))
            .Scale("Light", Ease.Smooth, (0, 0), (0.35f, 0), (0.9f, 1))
            .Call(0.9f, static player => player.Get<MagicStonesNotification>()!.OnStoneParticleStart())));
        return root;
    }
}
