/// <summary>
/// Creates markers for the cards of a deck page and for their buttons, so that the tutorials can point at them. Each id can exist only once.
/// </summary>
public interface IMainMenuTutorialMarkerCardManager
{
    bool IsPossibleCreate(string id);

    /// <summary>Creates a marker, unless there is already one with this id.</summary>
    /// <param name="owner">The object that must later be passed to <see cref="Destroy"/> to remove the marker.</param>
    /// <param name="delegateBtn">The button that is clicked by a tap on the tutorial's hand.</param>
    void Create(object owner, string id, SceneObject fingerPos, JXButton delegateBtn);

    /// <summary>Removes all markers of this owner.</summary>
    void Destroy(object owner);
}

/// <summary>The markers of a deck page.</summary>
public sealed class MainMenuTutorialMarkerCardManager : IMainMenuTutorialMarkerCardManager
{
    readonly Dictionary<string, (object Owner, MainMenuTutorialMarker Marker)> m_Markers = [];

    public bool IsPossibleCreate(string id) => !m_Markers.ContainsKey(id);

    public void Create(object owner, string id, SceneObject fingerPos, JXButton delegateBtn)
    {
        if (!IsPossibleCreate(id))
            return;
        var marker = new SceneObject(id).Add<MainMenuTutorialMarker>(static m => m.m_IsInitOnStart = false);
        marker.Init(id, fingerPos, delegateBtn);
        m_Markers.Add(id, (owner, marker));
    }

    public void Destroy(object owner)
    {
        foreach (var (id, (markerOwner, marker)) in m_Markers.ToArray())
        {
            if (markerOwner != owner)
                continue;
            marker.Object.Destroy();
            m_Markers.Remove(id);
        }
    }
}
