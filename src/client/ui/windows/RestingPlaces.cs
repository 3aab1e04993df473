using System.Numerics;
using Quillmark.Engine;

/// <summary>
/// Where a window has just opened or gone, a press may be meant for what was there before: the place takes none for half a
/// second. A row of clicks that has opened or closed it, or a whole scene, counts as one click, however long it goes on.
/// </summary>
public sealed class RestingPlaces
{
    const double REST_TIME = 0.5;

    /// <summary>Between two clicks of a row.</summary>
    const double ROW_TIME = 0.6;

    /// <summary>In the world: how far buttons stand out of their window, and how far a finger moves between two clicks.</summary>
    const float BORDER = 40;
    const float FINGER = 60;

    readonly List<(Area Place, double Until)> m_Places = [];

    /// <summary>A click of this row has counted.</summary>
    bool m_IsRowTaken;

    /// <summary>It has done its work. So has a row that began before this scene.</summary>
    bool m_IsRowOver = true;

    static double Now => Clock.Monotonic.TotalSeconds;
    static Vector2 ToWorld(Vector2 pointer) => Camera.Main?.ScreenToWorld(pointer) ?? default;

    /// <param name="panel">Its whole size counts, however small it is drawn at this moment.</param>
    public void Add(SceneObject panel)
    {
        if (panel.Rect is { } rect)
            m_Places.Add((Area.Around(panel.World.Translation + rect.Area.Centre, rect.Size + new Vector2(2 * BORDER)), Now + REST_TIME));
    }

    /// <summary>Of the press that begins now.</summary>
    public bool IsRefused(SceneObject? hit)
    {
        var (now, at) = (Now, ToWorld(Pointer.Position));
        m_Places.RemoveAll(place => place.Until <= now);
        var isResting = m_Places.Exists(place => place.Place.Contains(at));
        var (last, time) = Pointer.LastPress;
        if (now - time.TotalSeconds >= ROW_TIME || Vector2.Distance(at, ToWorld(last)) >= FINGER)
            m_IsRowTaken = m_IsRowOver = false;
        m_IsRowOver |= m_IsRowTaken && isResting;
        var isRefused = isResting || m_IsRowOver;
        m_IsRowTaken |= !isRefused;
        return isRefused;
    }
}
