using System.Numerics;

namespace Quillmark.Engine;

/// <summary>What the pointer did. Handlers accept null, since some are also called by hand.</summary>
public sealed class PointerEvent
{
    /// <summary>Pixels from the view's lower-left corner, y up.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Move { get; internal set; }

    /// <summary>The element that was hit, which may lie below the handler.</summary>
    public SceneObject? Target { get; internal set; }
    public Camera? Camera { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>Where it is in the world of the element's camera.</summary>
    public Vector2 World => Camera?.ScreenToWorld(Position) ?? Vector2.Zero;

    /// <summary>The same in the frame before.</summary>
    public Vector2 WorldBefore => Camera?.ScreenToWorld(Position - Move) ?? Vector2.Zero;

    /// <summary>The press has done its work, and clicks nothing.</summary>
    public bool IsUsedUp { get; set; }
}

public interface IPointerDown { void OnPointerDown(PointerEvent? e); }
public interface IPointerUp { void OnPointerUp(PointerEvent? e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent? e); }
public interface IPointerExit { void OnPointerExit(PointerEvent? e); }
public interface IPointerClick { void OnPointerClick(PointerEvent? e); }

public interface IDrag
{
    /// <summary>A press that may become a drag, whatever else handles the press.</summary>
    void OnDragPossible(PointerEvent? e) { }
    void OnDragStart(PointerEvent? e);
    void OnDrag(PointerEvent? e);
    void OnDragEnd(PointerEvent? e);
}

public interface IWheel { void OnWheel(PointerEvent? e, float steps); }
