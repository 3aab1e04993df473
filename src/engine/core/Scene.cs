namespace Quillmark.Engine;

/// <summary>A loaded scene with its root objects.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];

    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Names of the sprites that this scene needs.</summary>
    public IReadOnlyList<string> Sprites { get; internal init; } = [];

    internal void Adopt(SceneObject root)
    {
        AddRoot(root);
        root.SetAwake(true);
    }

    /// <summary>Adds root objects. All of them are activated before the first callback, so that each callback can find the others.</summary>
    internal void Adopt(List<SceneObject> roots)
    {
        foreach (var root in roots)
            AddRoot(root);
        foreach (var root in roots)
        {
            root.IsAwake = true;
            root.UpdateActiveInTree();
        }
        foreach (var root in roots)
            root.NotifyComponents();
    }

    void AddRoot(SceneObject root)
    {
        root.OwnScene?.RootList.Remove(root);
        root.OwnScene = this;
        RootList.Add(root);
        SceneObject.TreeVersion++;
    }

    internal void Clear()
    {
        // All objects are marked as destroyed first, so that an OnDestroyed callback can see that the others will be removed too.
        foreach (var root in RootList)
            root.Destroy();
        while (RootList.Count > 0)
        {
            var root = RootList[0];
            root.RemoveNow();
            RootList.Remove(root);
        }
        IsLoaded = false;
    }
}
