partial class QuestsNotificationManager
{
    /// <summary>In front of windows: much is counted while one is open.</summary>
    const int ORDER = 450;

    /// <summary>Below the counters, on which rewards may be landing.</summary>
    const float FROM_TOP = 240;

    const float FROM_TOP_OF_CHEST = 96;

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
