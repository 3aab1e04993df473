partial class TreasuresWindow
{
    const int COLUMNS = 2;
    const int SLOTS = 4;
    const float SLOT_WIDTH = 330;
    const float SLOT_DISTANCE_Y = 380;
    const float GAP = 30;

    /// <summary>Additional height of the window while it shows the chest that is filled with skulls.</summary>
    const float KILLER_HEIGHT = KillerChest.HEIGHT + GAP;

    [Template("TreasuresWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<TreasuresWindow>(860, 1010, "MM_CHESTS", static w => w.OnWindowClose);
        self.m_Slots = new BattleChest_slot[SLOTS];
        for (var i = 0; i < SLOTS; i++)
        {
            var slot = self.m_Slots[i] = BattleChest_slot.New(self.Object, i);
            slot.Rect!.Width = SLOT_WIDTH;
            slot.At((i % COLUMNS - 0.5f) * (SLOT_WIDTH + GAP), -357 - i / COLUMNS * SLOT_DISTANCE_Y, 0.5f, 1);
            // The glow is smaller than on the battle page, so that it doesn't extend beyond the window's frame.
            (slot.m_Glow!.Rect!.Width, slot.m_Glow.Rect.Height) = (500, 540);
            slot.Get<JXButton>()!.Mark("CHEST_SLOT_" + i, 80, 20);
        }
        foreach (var id in (string[])["START_OPEN_FIRST_CHEST_1", "OPENINIG_FIRST_CHEST", "TUT2_OPEN_FIRST_CHEST", "TUT2_OPEN_FIRST_CHEST2"])
            self.m_Slots[0].Get<JXButton>()!.Mark(id, 80, 20);
        self.Object.Find("Close")!.Get<JXButton>()!.Mark("CLOSE_TREASURE", turn: -35);
        self.m_KillerChest = KillerChest.New(self.Object, 2 * SLOT_WIDTH + GAP).At(0, KILLER_HEIGHT / 2 + 44, 0.5f, 0).Object;
        self.Object.Add<MainMenuChests>(static c => (c.m_NormalPos, c.m_TutorialPos) = (default, new(0, 159)));
        return self.Object;
    }
}
