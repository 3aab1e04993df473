using System.Numerics;

public interface IDraggableObject
{
    void SetMouseActive(bool isMouseActive);

    /// <summary>With the object that it moves.</summary>
    void Destroy();
}

/// <summary>Gives meaning to what the pointer does with an object.</summary>
public interface IDraggableObjectBehaviour
{
    void OnEnter(IDraggableObject obj);
    void OnLeave(IDraggableObject obj);

    /// <summary>A click without a drag.</summary>
    void OnMeClick(IDraggableObject obj);

    void OnDragBegin(IDraggableObject obj);
    void OnDrag(IDraggableObject obj);
    void OnDragEnd(IDraggableObject obj);
}

/// <summary>Lets the pointer carry its object about, above all others. Where it is dropped is the behaviour's affair.</summary>
public sealed class DraggableObject : Component, IDraggableObject, IPointerClick, IPointerEnter, IPointerExit, IDrag
{
    IDraggerSurface m_DraggerSurface = null!;
    IDraggableObjectBehaviour? m_Behaviour;
    bool m_IsMouseActive;
    bool m_IsDragMode;
    Vector3 m_DragOffset;

    public static IDraggableObject CreateOnGO(SceneObject obj, IDraggerSurface surface, IDraggableObjectBehaviour? behaviour) =>
        obj.Add<DraggableObject>(d => (d.m_DraggerSurface, d.m_Behaviour) = (surface, behaviour));

    public void SetMouseActive(bool isMouseActive) => m_IsMouseActive = isMouseActive;
    public new void Destroy() => Object.Destroy();

    public void OnPointerClick(PointerEvent? e)
    {
        // What is dragged itself gets a click on its release too.
        if (m_IsMouseActive && !m_IsDragMode)
            m_Behaviour?.OnMeClick(this);
    }

    public void OnPointerEnter(PointerEvent? e)
    {
        if (m_IsMouseActive)
            m_Behaviour?.OnEnter(this);
    }

    public void OnPointerExit(PointerEvent? e)
    {
        if (m_IsMouseActive)
            m_Behaviour?.OnLeave(this);
    }

    public void OnDragStart(PointerEvent? e)
    {
        if (!m_IsMouseActive)
            return;
        m_IsDragMode = true;
        m_DraggerSurface.Push(Object);
        if (m_DraggerSurface.CalcCursorPosition(e, out var pos))
            m_DragOffset = Object.Position - pos;
        m_Behaviour?.OnDragBegin(this);
    }

    public void OnDrag(PointerEvent? e)
    {
        if (!m_IsDragMode)
            return;
        if (m_DraggerSurface.CalcCursorPosition(e, out var pos))
            Object.Position = pos + m_DragOffset;
        m_Behaviour?.OnDrag(this);
    }

    public void OnDragEnd(PointerEvent? e)
    {
        if (!m_IsDragMode)
            return;
        m_IsDragMode = false;
        m_DraggerSurface.Pop(Object);
        m_DragOffset = Vector3.Zero;
        m_Behaviour?.OnDragEnd(this);
    }
}
