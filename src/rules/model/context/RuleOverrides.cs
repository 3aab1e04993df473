namespace GameModel;

/// <summary>Changes that a tutorial makes to the rules of its battle. A new battle has none; a copy of a battle gets a copy of them.</summary>
public sealed class RuleOverrides
{
    /// <summary>If true, the next goblin of PLAYER_2 starts with 10 health.</summary>
    public bool m_Tut2SecondBattleFeature;

    /// <summary>Damage of each meteor in a meteor rain; null for the configured damage.</summary>
    public float? m_CustomDamage;

    /// <summary>Destination of the next card that retreats sideways; null to let the rules choose it.</summary>
    public sPos? m_ForcedNextRetreatPosForTutorial;

    /// <summary>If true, the next card that is poisoned can still earn mana with its hits, unlike other poisoned cards.</summary>
    public bool? m_DisableDisableMana;

    public RuleOverrides CloneMe() => (RuleOverrides)MemberwiseClone();
}
