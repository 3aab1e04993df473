using Quillmark.Engine;

partial class TreasuresWindow
{
    const int COLUMNS = 2;
    const int SLOTS = 4;
    const float WIDTH = 330;
    const float HEIGHT = 380;

    [Template("TreasuresWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<TreasuresWindow>(860, 1010, "MM_CHESTS", static w => w.OnWindowClose);
        self.m_Slots = new BattleChest_slot[SLOTS];
        for (var i = 0; i < SLOTS; i++)
        {
            var slot = self.m_Slots[i] = BattleChest_slot.New(self.Object, i);
            slot.Rect!.Width = WIDTH;
            // All of the light stays within the frame.
            slot.m_Glow!.Rect!.Size = new(480, 520);
            slot.At((i % COLUMNS - 0.5f) * (WIDTH + 30), (0.5f - i / COLUMNS) * HEIGHT - 42);
        }
        return self.Object;
    }
}
