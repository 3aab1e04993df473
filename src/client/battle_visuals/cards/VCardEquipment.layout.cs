using Quillmark.Engine;

partial class VCardEquipment
{
    [Template("VCardEquipment")]
    static SceneObject Layout()
    {
        var root = new SceneObject("VCardEquipment");
        var self = root.Add<VCardEquipment>();
        self.m_TrailPS = new SceneObject("Trail", root).Add<ParticleEffect>(static p =>
        {
            p.Look = new() { Sprite = "fx_glow", Rate = 40, Loops = true, Life = 0.35f, Size = 150, Sizes = [1, 0.3f], Colours = [new(1, 1, 0.85f, 0.22f), new(1, 1, 0.85f, 0)], IsAdditive = true };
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
            var part = new SceneObject(name, root) { LocalScale = new(VCardBase.TileScale) };
            return part.Add<SpriteRenderer>(r => r.Sprite = SpriteLibrary.Find(sprite));
        }
    }
}
