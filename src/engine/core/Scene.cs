namespace Quillmark.Engine;

/// <summary>One loaded scene with its root objects.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> RootList = [];

    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<SceneObject> Roots => RootList;
    public IReadOnlyList<string> Sprites { get; internal init; } = [];

    internal void Adopt(SceneObject root)
    {
        root.OwnScene?.RootList.Remove(root);
        root.OwnScene = this;
        RootList.Add(root);
        root.SetAwake(true);
    }

    internal void Clear()
    {
        while (RootList.Count > 0)
            RootList[0].RemoveNow();
        IsLoaded = false;
    }
}
