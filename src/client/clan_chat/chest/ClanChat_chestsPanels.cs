/// <summary>Shows the state of the clan's chest above the chat. There is one panel for each state.</summary>
public sealed partial class ClanChat_chestsPanels : Component
{
    public ClanChat_chetsPanels_data m_Data = null!;
    public ClanChat_chetsPanels_startIn m_StartsIn = null!;
    public ClanChat_chetsPanels_endIn m_EndsIn = null!;
    public ClanChat_chetsPanels_inProcess m_InProcess = null!;
    public ClanChat_chetsPanels_open m_Open = null!;

    protected override void OnCreated()
    {
        Subscriptions.Add(() => m_Data.ev_OnChangeState += OnChangeState, () => m_Data.ev_OnChangeState -= OnChangeState);
        OnChangeState();
    }

    void OnChangeState()
    {
        // Nothing to update: without a clan, the tab with the chat is hidden.
        if (MyClan is null)
            return;
        var state = m_Data.pr_State;
        m_StartsIn.Object.Active = state == eClanChat_chestsPanels.STARTS_IN;
        m_EndsIn.Object.Active = state == eClanChat_chestsPanels.ENDS_IN;
        m_InProcess.Object.Active = state == eClanChat_chestsPanels.IN_PROCESS;
        m_Open.Object.Active = state == eClanChat_chestsPanels.OPEN;
        switch (state)
        {
            case eClanChat_chestsPanels.STARTS_IN:
                m_StartsIn.Init(m_Data.pr_StartsIn);
                break;
            case eClanChat_chestsPanels.ENDS_IN:
                m_EndsIn.Init(m_Data.pr_EndsIn);
                break;
            case eClanChat_chestsPanels.IN_PROCESS:
                m_InProcess.Init(m_Data.pr_InProcess);
                break;
            case eClanChat_chestsPanels.OPEN:
                m_Open.Init();
                break;
            default:
                Assert.Check(false, $"ClanChat_chestsPanels.OnChangeState: unknown state {state}");
                break;
        }
    }
}
