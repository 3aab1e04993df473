using HolidayEvents;

/// <summary>Window of the magic stones event, which explains for which combo the player gets each stone, and shows how many he has.</summary>
public sealed class MagicStonesInfoWindow : Component
{
    const float ROW_WIDTH = 1043;
    const float ROW_HEIGHT = 230;
    const float ROW_DISTANCE = 243;
    const float FIRST_Y = -232;

    public Label[] m_StonesCount = [];
    public SceneObject[] m_Ticks = [];

    public static void CreateWindow() => Window.Create<MagicStonesInfoWindow>(static w => w.Init());

    public void Init()
    {
        if (HolidayEventsManager.Inst?.pr_CurrentEvent?.To<IMagicStonesEvent>() is not { } running)
            return;
        var wanted = running.pr_Wanted;
        Object.Rect!.Height -= (m_Ticks.Length - wanted.Length) * ROW_DISTANCE;
        for (var stone = eMagicStones.RED; stone < eMagicStones._END; stone++)
        {
            var row = m_Ticks[(int)stone].Parent!;
            row.Active = wanted.Contains(stone);
            row.Rect!.AnchoredPosition = new(0, FIRST_Y - Array.IndexOf(wanted, stone) * ROW_DISTANCE);
            var (count, needed, text) = (running.GetStoneCount(stone), running.GetMaxStonesCount(stone), m_StonesCount[(int)stone]);
            text.Text = $"{Math.Min(count, needed).Text()}/{needed.Text()}";
            m_Ticks[(int)stone].Active = count >= needed;
            if (count < needed)
                continue;
            (text.Colour, text.LowerColour) = (Colour.Hex("#D6FF8A"), Colour.Hex("#7ED321"));
            text.Rect!.AnchoredPosition += new System.Numerics.Vector2(0, 40);
        }
    }

    [Template("MagicStonesInfoWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<MagicStonesInfoWindow>(1114, 1608, "MM_TAB_EVENTS");
        var looks = MagicStoneLook.All;
        (self.m_StonesCount, self.m_Ticks) = (new Label[looks.Length], new SceneObject[looks.Length]);
        for (var i = 0; i < looks.Length; i++)
        {
            var row = UiParts.Drawing($"Row{i}", "row", self.Object, ROW_WIDTH, ROW_HEIGHT).At(0, FIRST_Y - i * ROW_DISTANCE, 0.5f, 1).Object;
            UiParts.Drawing("Stone", looks[i].Stone, row, 190).At(108, 2, 0);
            UiParts.Text("Name", row, 48, 560, looks[i].NameId, TextAlign.Left).At(510, 50, 0);
            var info = UiParts.Text("Info", row, 34, 560, looks[i].InfoId, TextAlign.Left).At(510, -26, 0);
            (info.Wraps, info.Rect!.Height, info.Colour) = (true, 90, Colour.Hex("#C9D6FF"));
            self.m_StonesCount[i] = UiParts.Text("Count", row, 70, 200).At(-126, 0, 1);
            self.m_Ticks[i] = UiParts.Drawing("Tick", "tick", row, 80).At(-126, -56, 1).Object;
        }
        return self.Object;
    }
}
