namespace Quillmark.Engine;

/// <summary>A named node of the scene tree. Its place among its siblings is the drawing order.</summary>
public sealed partial class SceneObject : IRemovable
{
    readonly List<SceneObject> m_Children = [];
    readonly List<Component> m_Components = [];
    SceneObject? m_Parent;
    bool m_Active = true;
    internal bool IsAwake;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        if (parent is null)
        {
            Builders.Born(this);
            return;
        }
        m_Parent = parent;
        parent.m_Children.Add(this);
        Wake();
    }

    public string Name { get; set; }
    public SceneObject? Parent => m_Parent;
    public IReadOnlyList<SceneObject> Children => m_Children;
    public IReadOnlyList<Component> Components => m_Components;

    // Loops over these allocate no enumerator.
    internal List<SceneObject> ChildList => m_Children;
    internal List<Component> ComponentList => m_Components;

    public SceneObject Root => m_Parent is null ? this : m_Parent.Root;

    /// <summary>The scene of the root; null for originals and what is still being built.</summary>
    public Scene? Scene => Root.OwnScene;
    internal Scene? OwnScene { get; set; }

    /// <summary>Marked by <see cref="Destroy"/>; runs on until the next removal step.</summary>
    public bool IsDoomed => m_IsDoomed || m_Parent is { IsDoomed: true };
    bool m_IsDoomed;
    bool m_IsGoing;

    public bool IsRemoved { get; private set; }

    /// <summary>The anchored rectangle, when the object has one.</summary>
    public UiRect? Rect { get; internal set; }

    /// <summary>Changes with every change of the tree below any root, so that lists of the tree can be kept.</summary>
    public static int TreeVersion { get; internal set; }

    /// <summary>Its own flag; whether it runs also depends on its parents.</summary>
    public bool Active
    {
        get => m_Active;
        set
        {
            if (m_Active == value || m_IsGoing)
                return;
            m_Active = value;
            Layouts.MarkChanged(m_Parent);
            Wake();
        }
    }

    public bool ActiveInTree { get; private set; }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings || !siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Layouts.MarkChanged(m_Parent);
            TreeVersion++;
        }
    }

    List<SceneObject>? Siblings => m_Parent?.m_Children ?? OwnScene?.RootList;

    /// <summary>Adds a component; what setUp sets is there when OnCreated runs.</summary>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T { Object = this };
        m_Components.Add(component);
        NoticeDrawn();
        if (component is UiRect rect)
        {
            Rect = rect;
            rect.OnAttached();
            Layouts.MarkChanged(m_Parent);
        }
        TreeVersion++;
        setUp?.Invoke(component);
        if (ActiveInTree)
            component.Awake();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in m_Components)
            if (component is T wanted)
                return wanted;
        return null;
    }

    /// <summary>The first one on this object or below it, in drawing order.</summary>
    public T? GetBelow<T>(bool withInactive = false) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in m_Children)
            if ((withInactive || child.Active) && child.GetBelow<T>(withInactive) is { } found)
                return found;
        return null;
    }

    public List<T> GetAllBelow<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(this, found, withInactive);
        return found;

        static void Collect(SceneObject from, List<T> found, bool withInactive)
        {
            foreach (var component in from.m_Components)
                if (component is T wanted)
                    found.Add(wanted);
            foreach (var child in from.m_Children)
                if (withInactive || child.Active)
                    Collect(child, found, withInactive);
        }
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at is not null; at = at.m_Parent)
            if (at.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>A child of exactly this name, inactive ones too.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in m_Children)
            if (child.Name == name)
                return child;
        return null;
    }

    /// <summary>The same in the whole subtree, nearest level first within each branch.</summary>
    public SceneObject? FindBelow(string name)
    {
        if (Find(name) is { } near)
            return near;
        foreach (var child in m_Children)
            if (child.FindBelow(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Marks the object: it runs on until the removal step, so a handler still ends on what it closed.</summary>
    public void Destroy()
    {
        if (m_IsDoomed || IsRemoved)
            return;
        m_IsDoomed = true;
        Layouts.MarkChanged(m_Parent);
        TreeVersion++;
        Removal.Mark(this);
    }

    /// <summary>The same after some scaled seconds.</summary>
    public void DestroyAfter(double seconds) => Removal.MarkAfter(this, seconds);

    /// <summary>Puts a root out of reach of every scene change.</summary>
    public void KeepAlive()
    {
        if (m_Parent is not null)
            Log.Warning($"'{Name}' is no root object: it can't be kept");
        else
            Scenes.Kept.Adopt(this);
    }

    internal void SetAwake(bool awake)
    {
        IsAwake = awake;
        Wake();
    }

    /// <summary>
    /// Brings "active in the tree" up to date, here and below, with the callbacks that this means.
    /// The whole subtree is flagged first, so that a parent's callback can already work with its children.
    /// </summary>
    void Wake()
    {
        TreeVersion++;
        if (Flag())
            Tell();
    }

    /// <summary>True when "active in the tree" has changed here.</summary>
    internal bool Flag()
    {
        var now = m_Active && !m_IsGoing && (m_Parent?.ActiveInTree ?? IsAwake);
        if (now == ActiveInTree)
            return false;
        ActiveInTree = now;
        foreach (var child in m_Children)
            child.Flag();
        return true;
    }

    internal void Tell()
    {
        for (var i = 0; i < m_Components.Count; i++)
            m_Components[i].FollowObject();
        for (var i = 0; i < m_Children.Count;)
        {
            // A callback may have moved a child: the one that took its place must not be left out.
            var child = m_Children[i];
            child.Tell();
            if (i < m_Children.Count && m_Children[i] == child)
                i++;
        }
    }

    internal void RemoveNow()
    {
        if (m_IsGoing || IsRemoved)
            return;
        m_IsDoomed = true;
        m_IsGoing = true;
        Wake();
        RemoveTree();
        Siblings?.Remove(this);
        m_Parent = null;
        OwnScene = null;
        TreeVersion++;
    }

    void RemoveTree()
    {
        m_IsGoing = true;
        for (var i = 0; i < m_Components.Count; i++)
            m_Components[i].Remove();
        for (var i = 0; i < m_Children.Count;)
        {
            // A callback above may have rescued a child by giving it another parent.
            var child = m_Children[i];
            child.RemoveTree();
            if (i < m_Children.Count && m_Children[i] == child)
                i++;
        }
        IsRemoved = true;
    }

    internal void Drop(Component component)
    {
        component.Remove();
        m_Components.Remove(component);
        NoticeDrawn();
        if (Rect == component)
            Rect = null;
        TreeVersion++;
    }

    public override string ToString() => m_Parent is null ? Name : $"{m_Parent}/{Name}";
}
