/// <summary>When the season ends that the player has come too late for.</summary>
public sealed class ClanChat_chetsPanels_endIn : ClanChat_chetsPanels_clock
{
    IClanChat_chestsPanenels_data_endsIn? m_Data;

    protected override int? pr_SecondsLeft => m_Data?.pr_Time;

    public void Init(IClanChat_chestsPanenels_data_endsIn data)
    {
        m_Data = data;
        StartClock();
    }
}
