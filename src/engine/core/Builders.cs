namespace Quillmark.Engine;

/// <summary>While a builder runs, what it makes sleeps: no callbacks until the whole tree stands and is placed.</summary>
static class Builders
{
    static readonly Stack<List<SceneObject>> s_Running = [];

    public static bool IsBuilding => s_Running.Count > 0;

    /// <summary>Gives a new root to the running builder, or else to the active scene.</summary>
    public static void Born(SceneObject root)
    {
        if (IsBuilding)
            s_Running.Peek().Add(root);
        else
            Scenes.Active.Adopt(root);
    }

    public static List<SceneObject> Run(Action build)
    {
        var made = new List<SceneObject>();
        s_Running.Push(made);
        try
        {
            build();
        }
        finally
        {
            s_Running.Pop();
        }
        made.RemoveAll(static o => o.Parent is not null || o.OwnScene is not null || o.IsRemoved);
        return made;
    }

    /// <summary>An object outside all scenes.</summary>
    public static SceneObject NewAsleep(string name)
    {
        SceneObject made = null!;
        Run(() => made = new(name));
        return made;
    }

    public static void Reset() => s_Running.Clear();
}
