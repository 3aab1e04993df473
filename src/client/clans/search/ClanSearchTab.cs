/// <summary>Tab in which the player searches for clans by name, tag and filters.</summary>
public partial class ClanSearchTab : Component
{
    public readonly ClanSearch_requests m_SearchRequests = new();
    public ClanSearch_searchPanel m_SearchPanel = null!;
    public ClanSearch_advancedDlg m_AdvancedDlg = null!;

    /// <summary>Starts a search. If the panel with the filters is closed, the filters have their default values.</summary>
    public void OnSearchClick(string searchText)
    {
        var preset = m_AdvancedDlg.pr_IsOpened ? m_AdvancedDlg.pr_Preset : new();
        m_AdvancedDlg.CloseDlg();
        m_SearchRequests.RequestClans(searchText, preset);
    }

    protected override void OnFrame() => m_SearchPanel.SetDisableSearchBtnIfEmptyText(!m_AdvancedDlg.pr_IsOpened);
}
