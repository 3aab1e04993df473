using System.Numerics;

/// <summary>What a kind of card shows, and how it sounds, when it acts.</summary>
sealed partial record CardDeeds
{
    /// <summary>What flies along the line of a chain attack. A null Fly shows nothing.</summary>
    public sealed record Shot(string Sound, Func<IFxFactory, Vector3, Vector2, IConcreteFxArcherAttack>? Fly, Action<IFxFactory, IVCard> Hit, Action<IFxFactory, IVCard> LastHit, bool IsCut = false);

    /// <summary>Leans into its blows.</summary>
    public bool IsLunging { get; init; } = true;
    public string? Sound { get; init; }
    public Action<IFxFactory, IVCard, IVCard>? Attack { get; init; }

    /// <summary>On itself, when it strikes all its neighbours.</summary>
    public Action<IFxFactory, IVCard>? Circle { get; init; }
    public Action<IFxFactory, IVCard>? CircleTarget { get; init; }
    public string? CircleSound { get; init; }
    public Shot? Chain { get; init; }

    /// <summary>Something had no effect on it.</summary>
    public Action<IFxFactory, IVCard>? Resist { get; init; }
    public Action<IFxFactory, Vector3>? Death { get; init; }

    /// <summary>Raises dust before the cards that it pushes.</summary>
    public bool IsPushing { get; init; }

    /// <summary>What else its kind can do.</summary>
    public Action<VCard_Plain, IFxFactory, IVCardEventManager>? Subscribe { get; init; }
}
