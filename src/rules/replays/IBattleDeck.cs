namespace BattleArhive;

/// <summary>The deck of one side as a battle's record keeps it.</summary>
public interface IBattleDeck
{
    eUltimate pr_Ult { get; }
    eAvatar pr_Avatar { get; }
    IBattleCard[] pr_Cards { get; }
}

public interface IBattleCard
{
    eCard pr_Card { get; }
    int pr_Lvl { get; }
}
