/// <summary>Shows a push message in the menu, if one became due while the game was closed.</summary>
public sealed class PushNotices : Component
{
    /// <summary>Removes messages that no longer apply. They are never shown, but other windows of the menu would wait for that.</summary>
    protected override void OnCreated() => PushService.RemoveOutdated();

    protected override void OnFrame()
    {
        if (PushService.HasDelivered && TopNotificationsManager.Inst?.GetParent() is { } parent && MenuPopupQueue.IsTurn(eMenuPopup.PUSH_NOTICE) && PushService.TakeDelivered() is { } template)
            Templates.Copy<PushNotice>("PushNotice", parent)!.Init(template);
    }
}
