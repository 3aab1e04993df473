using System.Numerics;

/// <summary>
/// Where a window has just opened or gone, a press may be meant for what was there before: the place takes none for half a
/// second. A quick row of clicks that has opened or closed it, or during which the page or the whole scene has changed, counts
/// as one click, however long it goes on.
/// Whoever has closed a window himself may soon press anything else that he sees there.
/// </summary>
public sealed class RestingPlaces
{
    const double REST_TIME = 0.5;

    /// <summary>Nobody sees what is new and presses it within this time.</summary>
    const double SEEING_TIME = 0.25;

    /// <summary>Between two clicks of a row. Who has seen that nothing happened, and tries again, is slower.</summary>
    const double ROW_TIME = 0.45;

    /// <summary>In the world: how far buttons stand out of their window, and how far a finger moves between two clicks.</summary>
    const float BORDER = 40;
    const float FINGER = 60;

    readonly List<(Area Place, double Until)> m_Places = [];
    double m_BackTime = double.MinValue;
    double m_PageTime = double.MinValue;

    /// <summary>A click of this row has counted.</summary>
    bool m_IsRowTaken;

    /// <summary>It has done its work. So has a row that began before this scene.</summary>
    bool m_IsRowOver = true;

    static double Now => Clock.Monotonic.TotalSeconds;
    static Vector2 ToWorld(Vector2 pointer) => Camera.Main?.ScreenToWorld(pointer) ?? default;

    /// <summary>The back key closes windows too.</summary>
    public void OnBack() => m_BackTime = Now;

    /// <summary>Whoever is still clicking means what was there before, even if that took no click. So does who begins in this frame.</summary>
    public void OnNewPage() => (m_IsRowOver, m_PageTime) = (true, Now);

    /// <param name="panel">Its whole size counts, however small it is drawn at this moment.</param>
    /// <param name="isOpening">It shows something new, instead of what was there before.</param>
    public void Add(SceneObject panel, bool isOpening)
    {
        if (panel.Rect is not { } rect)
            return;
        var place = Area.Around(panel.World.Translation + rect.Area.Centre, rect.Size + new Vector2(2 * BORDER));
        var (last, time) = Pointer.LastPress;
        var isPressed = Now - time.TotalSeconds < REST_TIME;
        var isOwn = !isOpening && (isPressed || Now - m_BackTime < REST_TIME);
        m_Places.Add((place, Now + (isOwn ? SEEING_TIME : REST_TIME)));
        if (isPressed)
            m_Places.Add((Area.Around(ToWorld(last), new(2 * FINGER)), Now + REST_TIME));
    }

    /// <summary>Of the press that begins now.</summary>
    public bool IsRefused(SceneObject? hit)
    {
        var (now, at) = (Now, ToWorld(Pointer.Position));
        m_Places.RemoveAll(place => place.Until <= now);
        var isResting = m_Places.Exists(place => place.Place.Contains(at));
        var (last, time) = Pointer.LastPress;
        if (now - time.TotalSeconds >= ROW_TIME || Vector2.Distance(at, ToWorld(last)) >= FINGER)
            (m_IsRowTaken, m_IsRowOver) = (false, now == m_PageTime);
        m_IsRowOver |= m_IsRowTaken && isResting;
        var isRefused = isResting || m_IsRowOver;
        m_IsRowTaken |= !isRefused;
        return isRefused;
    }
}
