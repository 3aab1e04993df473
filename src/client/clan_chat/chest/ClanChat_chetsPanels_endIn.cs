/// <summary>Panel for a player who joined the clan too late for this season's chest: shows how long the clan can still fill it.</summary>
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
