using HolidayEvents;

/// <summary>Banner of a holiday event, shown when the player can't collect further items, but can still take rewards.</summary>
public sealed class StagesCompleteBanner : HolidayBanner
{
    public override bool pr_IsCanShow => HolidayEventsManager.FindStagesEvent(m_Kind) is { IsCollecting: false };

    public void OnOpenClick() => HolidayEventsTierWindow.CreateWindow(m_Kind, null);

    public static StagesCompleteBanner New(HolidayLook look, SceneObject parent)
    {
        var self = NewFrame<StagesCompleteBanner>(look.Name + "Complete", look.Kind, look.Scene, parent, static b => b.OnOpenClick);
        NewChest(self, look.Chest);
        NewOpenButton(self).m_OnClick = self.OnOpenClick;
        return self;
    }
}
