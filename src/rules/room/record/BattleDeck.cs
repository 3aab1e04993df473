using BattleArhive;

namespace BattleRec;

/// <summary>A player's deck in the header of a recorded battle.</summary>
public sealed class BattleDeck(eUltimate ult, eAvatar avatar) : IBattleDeck
{
    readonly List<BattleCard> m_Cards = [];

    public eUltimate pr_Ult => ult;
    public eAvatar pr_Avatar => avatar;
    public IBattleCard[] pr_Cards => [.. m_Cards];

    public void Push(BattleCard card) => m_Cards.Add(card);
}

/// <summary>A card of a deck in the header of a recorded battle.</summary>
public sealed class BattleCard(eCard card, int lvl) : IBattleCard
{
    public eCard pr_Card => card;
    public int pr_Lvl => lvl;
}
