namespace GameModel;

/// <summary>What a card could do to another one, described without doing it.</summary>
public interface ICardInteractions
{
    /// <summary>The move achieves something, whatever the locks say.</summary>
    bool pr_IsForcedSuccess { get; }
    ISelfCardInteraction[] pr_Interactions { get; }
    ICardInteraction[] pr_FromCellsInteraction { get; }
}

/// <summary>Collects such a description.</summary>
public interface ICardInteraction_write : ICardInteractions
{
    /// <summary>The card would take <typeparamref name="T"/> itself, which then acts on the other card.</summary>
    void PushToMe<T>() where T : Bloodsucker;
    void PushToMe<T>(eDamageType damageType) where T : Bloodsucker;
    /// <summary>The card would put <typeparamref name="T"/> on the other card.</summary>
    void PushToOtherCard<T>() where T : Bloodsucker;
    void PushToOtherCard<T>(eDamageType damageType) where T : Bloodsucker;
    void PushForcedSuccess();
    /// <summary>A cell that the card leaves would put <typeparamref name="T"/> on the other card.</summary>
    void PushFromCells<T>(eDamageType damageType) where T : Bloodsucker;
}

public interface ISelfCardInteraction
{
    /// <summary>What the acting card takes itself; none when the effect goes straight to the other card.</summary>
    eBloodsucker? pr_SelfBloodsucker { get; }
    ICardInteraction[] pr_OtherCardInteractions { get; }
}

public interface ICardInteraction
{
    eBloodsucker pr_Bloodsucker { get; }
    eDamageType? pr_Damage { get; }
}
