using System.Numerics;

public interface IDraggerSurface
{
    /// <summary>Lifts an object above its neighbours.</summary>
    void Push(SceneObject obj);

    /// <summary>Puts it back under its own parent; it stays where it is on the screen.</summary>
    void Pop(SceneObject obj);

    /// <summary>Where the pointer is in the world.</summary>
    bool CalcCursorPosition(PointerEvent? e, out Vector3 pos);
}

/// <summary>The layer on which things lie while they are carried or fly.</summary>
public sealed class DraggerSurface : Component, IDraggerSurface
{
    readonly Dictionary<SceneObject, SceneObject?> m_Objects = [];

    public SceneObject m_Container = null!;

    /// <summary>Shown while something is lifted.</summary>
    public SceneObject m_Front = null!;

    public UiRect m_DraggingPlane = null!;

    public void Push(SceneObject obj)
    {
        if (m_Objects.TryAdd(obj, obj.Parent))
            obj.SetParent(m_Container);
        m_Front.Active = m_Objects.Count > 0;
    }

    public void Pop(SceneObject obj)
    {
        if (m_Objects.Remove(obj, out var parent))
            obj.SetParent(parent);
        m_Front.Active = m_Objects.Count > 0;
    }

    public bool CalcCursorPosition(PointerEvent? e, out Vector3 pos)
    {
        pos = e is null ? default : new(e.World, m_DraggingPlane.Object.Position.Z);
        return e?.Camera is not null;
    }

    protected override void OnCreated()
    {
        m_Front!.Active = false;
    }
}
