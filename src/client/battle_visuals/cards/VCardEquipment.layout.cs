partial class VCardEquipment
{
    [Template("VCardEquipment")]
    static SceneObject Layout()
    {
        var root = new SceneObject("VCardEquipment");
        var self = root.Add<VCardEquipment>();
        self.m_TrailPS = new SceneObject("Trail", root).Add<ParticleEffect>(static p =>
        {
            p.Looks =
            [
                new()
                {
                    Sprite = "fx_smoke", Rate = 44, Loops = true, Start = new(0, -88), Shape = EmitShape.Box, ShapeSize = new(150, 24), Life = (0.45f, 0.8f), Size = (60, 105),
                    Sizes = [0.5f, 1, 1.2f], Speed = (10, 60), Direction = 90, Spread = 120, Turn = (0, 360), Colours = [new(1, 1, 0.92f, 0.8f), new(1, 1, 0.92f, 0.5f), new(1, 1, 0.92f, 0)],
                },
                new()
                {
                    Sprite = "fx_glow", Rate = 60, Loops = true, Life = 0.3f, Size = 240, Sizes = [1, 0.6f], Colours = [new(1, 1, 0.8f, 0.1f), new(1, 1, 0.8f, 0)], IsAdditive = true,
                },
            ];
            p.PlaysWhenActivated = false;
        });
        self.m_Shadow = NewPart("Shadow", "card_shadow");
        self.m_Hint = NewPart("Hint", "card_hint");
        self.m_HintOpponent = NewPart("HintOpponent", "card_hint_enemy");
        self.m_Border = NewPart("Border", "tile_player");
        self.m_BorderYou = SpriteLibrary.Find("tile_player");
        self.m_BorderOpponet = SpriteLibrary.Find("tile_enemy");
        return root;

        SpriteRenderer NewPart(string name, string sprite)
        {
            var part = new SceneObject(name, root) { LocalScale = new(VCardBase.TILE_SCALE) };
            return part.Add<SpriteRenderer>(r => r.Sprite = SpriteLibrary.Find(sprite));
        }
    }
}
