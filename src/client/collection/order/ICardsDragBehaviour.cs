using System.Numerics;

/// <summary>A card on the screen of the cards' order.</summary>
public interface ICardsDragBehaviour
{
    Vector3 pr_Position { get; }
    eCard pr_Card { get; }
    event Action<ICardsDragBehaviour>? ev_OnDragBegin;
    event Action<ICardsDragBehaviour>? ev_OnDrag;
    event Action<ICardsDragBehaviour>? ev_OnDragEnd;
    event Action<ICardsDragBehaviour>? ev_OnClick;
    void SetLight(eCardsDragLightMode lightMode);
    void SetDitheringEnable(bool isEnable);

    /// <summary>Near enough to change places.</summary>
    bool TestOnIntersection(ICardsDragBehaviour other);

    void MoveToHome(float time);

    /// <summary>Moves the card to another slot, which is its home from now on.</summary>
    void MoveToHome(SceneObject parent, float time);
}
