/// <summary>Panel that shows when the next season begins, in which the clan can collect skulls again.</summary>
public sealed class ClanChat_chetsPanels_startIn : ClanChat_chetsPanels_clock
{
    IClanChat_chestsPanels_data_startsIn? m_Data;

    protected override int? pr_SecondsLeft => m_Data?.pr_Time;

    public void Init(IClanChat_chestsPanels_data_startsIn data)
    {
        m_Data = data;
        StartClock();
    }
}
