/// <summary>Shows in the menu what the push service has delivered.</summary>
public sealed class PushNotices : Component
{
    protected override void OnFrame()
    {
        if (PushService.HasDelivered && TopNotificationsManager.Inst?.GetParent() is { } parent && UnaskedWindows.IsTurn(eUnasked.GREETING) && PushService.TakeDelivered() is { } template)
            PushNotice.Create(template, parent);
    }
}
