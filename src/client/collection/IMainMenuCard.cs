using System.Numerics;

/// <summary>A card of the player on the deck page.</summary>
public interface IMainMenuCard
{
    /// <summary>Grows into view.</summary>
    void PlayCreate(float afterTime, float time);

    void PlaceToPoint(SceneObject parent);

    /// <summary>Flies there. A later move or placement ends this one without its end action.</summary>
    void PlaceToPoint(SceneObject parent, float time, Action? onComplate);

    void Destroy();
    Vector3 GetPosition { get; }
    Vector2 GetSize { get; }
    IMainMenuCard Clone(SceneObject parent);
    event Action<IMainMenuCard>? ev_OnClick;
    eCard pr_CardType { get; }
    SceneObject? pr_Parent { get; }
    Vector2 pr_LocalScale { get; }

    /// <summary>Wobbles while one of the deck's cards is to be picked.</summary>
    bool pr_IsDitherMode { get; set; }
}
