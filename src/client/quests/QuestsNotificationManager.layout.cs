partial class QuestsNotificationManager
{
    /// <summary>Drawing order. The notifications are in front of windows, because quests often progress while a window is open.</summary>
    const int ORDER = 450;

    /// <summary>Distance from the upper edge of the view, so that the counters for gold and gems stay visible.</summary>
    const float TOP_MARGIN = 240;

    /// <summary>Distance from the upper edge of the view while a chest is being opened.</summary>
    const float CHEST_TOP_MARGIN = 96;

    [Template("QuestsNotificationManager")]
    static SceneObject Layout()
    {
        var root = UiRect.New("QuestsNotificationManager", 0, 0);
        root.Add<Canvas>(static c => c.Order = ORDER);
        var parent = UiRect.New("Place", 860, 196, root);
        parent.Add<ClipRect>();
        parent.Rect!.AnchorAt(0.5f, 1, new(0.5f));
        root.Add<QuestsNotificationManager>(m => m.m_NotifParent = parent);
        return root;
    }
}
