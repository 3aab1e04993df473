using System.Numerics;

/// <summary>A button as the one sees it that lies over it and acts for it.</summary>
public interface IJXButton_forDelegator
{
    void OnPointerClick(PointerEvent? e);
    void OnPointerEnter(PointerEvent? e);
    void OnPointerExit(PointerEvent? e);
    void OnPointerDown(PointerEvent? e);
    void OnPointerUp(PointerEvent? e);
    Vector2 pr_WorldPos { get; }
    Vector2 pr_WorldSize { get; }

    /// <summary>Raised when a click begins.</summary>
    event Action? ev_BeforeClick;
}
