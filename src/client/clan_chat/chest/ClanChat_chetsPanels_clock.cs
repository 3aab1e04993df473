/// <summary>Base class of the panels of the clan's chest that show a countdown.</summary>
public abstract class ClanChat_chetsPanels_clock : Component
{
    public Label m_Time = null!;

    int? m_Seconds;
    float m_PastTime;

    /// <summary>Remaining time of the countdown in seconds; null before the panel has its data.</summary>
    protected abstract int? pr_SecondsLeft { get; }

    protected void StartClock()
    {
        m_Seconds = null;
        UpdateTime();
    }

    void UpdateTime()
    {
        m_PastTime = 0;
        if (pr_SecondsLeft is not { } seconds || seconds == m_Seconds)
            return;
        m_Seconds = seconds;
        m_Time.Text = seconds.TimeText();
    }

    protected override void OnFrame()
    {
        m_PastTime += Clock.FrameTime;
        if (m_PastTime >= 1)
            UpdateTime();
    }
}
