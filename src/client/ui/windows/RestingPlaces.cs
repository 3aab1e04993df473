using System.Numerics;
using Quillmark.Engine;

/// <summary>
/// Where a window has just opened or gone, a press may be meant for what was there before: the place takes none for half a
/// second. A row of clicks that has opened or closed it counts as one click, however long it goes on.
/// </summary>
public sealed class RestingPlaces
{
    const double REST_TIME = 0.5;

    /// <summary>In the world: how far buttons stand out of their window, and how far a finger moves between two clicks.</summary>
    const float BORDER = 40;
    const float FINGER = 60;

    readonly List<(Area Place, double Until)> m_Places = [];
    Vector2 m_LastPress;
    double m_LastTime = double.MinValue;

    /// <summary>The row of clicks began with one that counted, and it has done its work.</summary>
    bool m_IsRowTaken, m_IsRowOver;

    static double Now => Clock.Monotonic.TotalSeconds;
    static Vector2 PointerPos => Camera.Main?.ScreenToWorld(Pointer.Position) ?? default;

    /// <param name="panel">Its whole size counts, however small it is drawn at this moment.</param>
    public void Add(SceneObject panel)
    {
        if (panel.Rect is { } rect)
            m_Places.Add((Area.Around(panel.World.Translation + rect.Area.Centre, rect.Size + new Vector2(2 * BORDER)), Now + REST_TIME));
    }

    /// <summary>Of the press that begins now.</summary>
    public bool IsRefused(SceneObject? hit)
    {
        var (now, at) = (Now, PointerPos);
        m_Places.RemoveAll(place => place.Until <= now);
        var isResting = m_Places.Exists(place => place.Place.Contains(at));
        if (now - m_LastTime >= REST_TIME || Vector2.Distance(at, m_LastPress) >= FINGER)
            (m_IsRowTaken, m_IsRowOver) = (!isResting, false);
        else
            m_IsRowOver |= m_IsRowTaken && isResting;
        (m_LastPress, m_LastTime) = (at, now);
        return isResting || m_IsRowOver;
    }
}
