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
        var root = Window.New("TreasuresWindow", 860, 1010);
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        var slots = new BattleChest_slot[SLOTS];
        for (var i = 0; i < SLOTS; i++)
        {
            slots[i] = BattleChest_slot.New(root, i);
            slots[i].Rect!.Width = WIDTH;
            slots[i].At((i % COLUMNS - 0.5f) * (WIDTH + 30), (0.5f - i / COLUMNS) * HEIGHT - 42);
        }
        var self = root.Add<TreasuresWindow>(w => w.m_Slots = slots);
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", root, 720, 150).At(0, 490);
        UiParts.Text("Caption", ribbon.Object, 68, 520, "MM_CHESTS").At(0, 12);
        var close = GameButton.New("Close", GameButton.eLook.CLOSE, 110, 110, root).At(-20, -30, 1, 1);
        close.m_OnClick = self.OnWindowClose;
        root.Add<WindowExitHandler>(h => h.m_OnClose = self.OnWindowClose);
        return root;
    }
}
