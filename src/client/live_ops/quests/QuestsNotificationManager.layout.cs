using Quillmark.Engine;

partial class QuestsNotificationManager
{
    /// <summary>In front of windows: much is counted while one is open.</summary>
    const int ORDER = 450;

    const float FROM_TOP = 130;

    [Template("QuestsNotificationManager")]
    static SceneObject Layout()
    {
        var root = UiRect.New("QuestsNotificationManager", 0, 0);
        root.Add<Canvas>(static c => c.Order = ORDER);
        var parent = UiRect.New("Place", 0, 0, root);
        parent.Rect!.AnchorAt(0.5f, 1).AnchoredPosition = new(0, -FROM_TOP);
        root.Add<QuestsNotificationManager>(m => m.m_NotifParent = parent);
        return root;
    }
}
