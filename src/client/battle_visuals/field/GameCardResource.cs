using System.Numerics;

/// <summary>Creates the views of one kind of card.</summary>
public interface IGameCardResource
{
    eCard pr_CardType { get; }
    VCardBase? TryCreate(eCard card, SceneObject parent, Vector2 pos);
}

/// <summary>Holds the template for the views of one kind of card.</summary>
public sealed class GameCardResource : GameResource<eCard, VCardBase>, IGameCardResource
{
    public VCardBase? m_CardPrefab;
    public eCard m_Card = eCard._END;

    public eCard pr_CardType => m_Card;
    protected override VCardBase? Prefab => m_CardPrefab;
    protected override eCard Kind => m_Card;
    protected override bool IsKindSet => m_Card != eCard._END;
    protected override bool Push(IVisualGameFactory factory) => factory.Push(this);
    protected override void Pop(IVisualGameFactory factory) => factory.Pop(this);
    public override string ToString() => m_Card.ToString();

    public VCardBase? TryCreate(eCard card, SceneObject parent, Vector2 pos)
    {
        var view = TryCreate(card, parent);
        if (view is not null)
            (view.Object.Position, view.Object.Rotation) = (new(pos, 0), 0);
        return view;
    }

    public static IGameCardResource? TryCreateResource(eCard card) => TryCreateResource<GameCardResource>("ConcreteCard/VCard_", CardEnumConvert.ToString(card),
        (resource, prefab) => (resource.m_CardPrefab, resource.m_Card) = (prefab, card));
}
