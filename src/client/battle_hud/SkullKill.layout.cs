partial class SkullKill
{
    [Template("SkullKill")]
    static SceneObject Layout()
    {
        var root = new SceneObject("SkullKill");
        ParticleEffect.New("Burst", [.. ParticleLooks.Burst(Colour.Hex("#FFF9E8"), Colour.Hex("#C44CF5")), s_Bones], root, 0.55f);
        root.Add<SkullKill>();
        return root;
    }

    static readonly ParticleLook s_Bones = new()
    {
        Sprite = "icon_skull", Count = 1, Life = 0.9f, Size = 120, Sizes = [1, 1.25f, 1, 0.6f], Speed = 700, Direction = 100, Spread = 20, Gravity = 1900, Spin = 320,
        Colours = [Colour.White, Colour.White, Colour.White, Colour.Clear],
    };
}
