/// <summary>Panel that shows how many levels of its chest the clan has completed, and the skulls collected for the next level.</summary>
public sealed class ClanChat_chetsPanels_inProcess : ClanChat_chetsPanels_clock
{
    const float FILL_TIME = 0.4f;
    const float SKULL_HOP_HEIGHT = 26;

    static readonly Colour s_Empty = new(0.4f, 0.4f, 0.4f);

    public Image m_SkullsFill = null!;
    public Label m_SkullsCount = null!;
    public Image m_Skull = null!;
    public ClosedChest m_Chest = null!;
    public Label m_ChetsCount = null!;

    IClanChat_chestsPanels_data_inProcess? m_Data;
    float m_FillFrom;
    float m_FillTo;
    float m_FillWay = 1;

    protected override int? pr_SecondsLeft => m_Data?.pr_Time;

    public void Init(IClanChat_chestsPanels_data_inProcess data)
    {
        m_Data = data;
        var (skulls, all, chests) = (data.pr_SkullsCount, data.pr_AllSkullsCount, data.pr_ChestsCount);
        Fill(all > 0 ? skulls / (float)all : 0);
        m_SkullsCount.Text = $"{skulls.Text()} / {all.Text()}";
        m_Chest.pr_Color = chests < 1 ? s_Empty : Colour.White;
        m_ChetsCount.Text = $"{chests.Text()}/{data.pr_AllChestsCount.Text()}";
        StartClock();
    }

    void Fill(float fill)
    {
        // When the chest's next level begins, the bar jumps back at once instead of shrinking.
        m_FillFrom = MathF.Min(m_SkullsFill.Fill, fill);
        m_FillTo = fill;
        m_FillWay = 0;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (m_FillWay == 1)
            return;
        m_FillWay = MathF.Min(1, m_FillWay + Clock.FrameTime / FILL_TIME);
        m_SkullsFill.Fill = m_FillFrom + (m_FillTo - m_FillFrom) * MathF.Sin(m_FillWay * MathF.PI / 2);
        m_Skull.Rect!.AnchoredPosition = new(0, m_FillTo > m_FillFrom ? SKULL_HOP_HEIGHT * MathF.Sin(m_FillWay * MathF.PI) : 0);
    }
}
