using HolidayPack;

/// <summary>Shows the row of the holiday event's pack (a special offer) in the shop while such a pack is on sale.</summary>
public sealed class MMShop_HolidayPack : Component
{
    public SceneObject m_Container = null!;
    public MMShop_Princess m_Princess = null!;

    IHolidayPackPanel? m_CurrentHolidayPack;

    public void UpdateHolidayPackState()
    {
        m_CurrentHolidayPack?.Destroy();
        m_CurrentHolidayPack = null;
        var offer = HolidayPackManager.Inst?.pr_Pack;
        Object.Active = offer?.pr_HolidayPack is not null;
        if (offer is not { pr_HolidayPack: { } pack })
        {
            m_Princess.PopViewer(MMShop_Princess.HOLIDAY_PACK);
            return;
        }
        m_Princess.PushViewer(MMShop_Princess.HOLIDAY_PACK);
        m_CurrentHolidayPack = HolidayPackPanel.Create(m_Container, pack, offer, null);
    }

    protected override void OnCreated()
    {
        UpdateHolidayPackState();
        var manager = HolidayPackManager.Inst;
        Subscriptions.Add(() => manager?.ev_OnUpdatePack += UpdateHolidayPackState, () => manager?.ev_OnUpdatePack -= UpdateHolidayPackState);
    }
}
