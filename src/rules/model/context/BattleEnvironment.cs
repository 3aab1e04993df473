namespace GameModel;

/// <summary>
/// Switches by which whoever runs a battle changes its rules, such as a scripted tutorial.
/// Every battle has its own, starts with all of them neutral, and hands a copy to its clones.
/// </summary>
public sealed class BattleEnvironment
{
    /// <summary>The next goblin that comes to PLAYER_2 starts with 10 health.</summary>
    public bool m_Tut2SecondBattleFeature;

    /// <summary>Replaces the configured damage of a meteor.</summary>
    public float? m_CustomDamage;

    /// <summary>Where the next sideways retreat goes, without any test.</summary>
    public sPos? m_ForcedNextRetreatPosForTutorial;

    /// <summary>The next poison leaves its card the mana it drops.</summary>
    public bool? m_DisableDisableMana;

    public BattleEnvironment CloneMe() => (BattleEnvironment)MemberwiseClone();
}
