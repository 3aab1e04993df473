/// <summary>Lets the menu's tutorial point at what a deck page makes while it runs. It holds one marker of each id.</summary>
public interface IMainMenuTutorialMarkerCardManager
{
    bool IsPossibleCreate(string id);

    /// <summary>A tap on the marker acts on the button.</summary>
    void Create(object owner, string id, SceneObject fingerPos, JXButton delegateBtn);

    /// <summary>Removes all markers of this owner.</summary>
    void Destroy(object owner);
}
