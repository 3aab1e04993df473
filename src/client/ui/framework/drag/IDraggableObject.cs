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
