using Quillmark.Engine;

/// <summary>Shows in the menu what the push service has delivered.</summary>
public sealed class PushNotices : Component
{
    protected override void OnFrame()
    {
        if (TopNotificationsManager.Inst?.GetParent() is { } parent && PushService.TakeDelivered() is { } template)
            PushNotice.Create(template, parent);
    }
}
