namespace BattleArhive;

/// <summary>The deck of one player in a recorded battle.</summary>
public interface IBattleDeck
{
    eUltimate pr_Ult { get; }
    eAvatar pr_Avatar { get; }
    IBattleCard[] pr_Cards { get; }
}

/// <summary>A card with its level in a recorded battle.</summary>
public interface IBattleCard
{
    eCard pr_Card { get; }
    int pr_Lvl { get; }
}
