using HolidayEvents;
using Quillmark.Engine;

/// <summary>Stands where events tell of themselves while none runs and none is in sight.</summary>
public sealed class Something : MainMenuBannerBase
{
    public override bool pr_IsCanShow => HolidayEventsManager.Inst.pr_CurrentEvent is not { } current
        || current.pr_EventType == eHolidayEvents.EMPTY && current.To<IEmptyEvent>()?.pr_NextEvent == eHolidayEvents.EMPTY;

    public static Something New(SceneObject parent)
    {
        var root = UiRect.New("Something", 220, 260, parent);
        var sign = UiParts.Drawing("Sign", "shop_sign", root, 210, 78).At(0, 60);
        sign.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.FLOAT, 7, 3.4f));
        UiParts.Text("Text", sign.Object, 32, 176, "MM_BANNER_SOMETHING").At(0, 3).Colour = Colour.Hex("#FFF6DC");
        root.Active = false;
        return root.Add<Something>();
    }

    protected override void Show_w() { }
    protected override void Hide_w() { }
}
