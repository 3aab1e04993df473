/// <summary>Shows a push message in the menu, if one became due while the game was closed.</summary>
public sealed class PushNotices : Component
{
    /// <summary>Removes messages that no longer apply. Otherwise other windows in the menu would have to wait for messages that are never shown.</summary>
    protected override void OnCreated() => PushService.RemoveOutdated();

    protected override void OnFrame()
    {
        if (PushService.HasDelivered && TopNotificationsManager.Inst?.GetParent() is { } parent && MenuPopupQueue.IsTurn(eMenuPopup.PUSH_NOTICE) && PushService.TakeDelivered() is { } template)
            Templates.Copy<PushNotice>("PushNotice", parent)!.Init(template);
    }
}
