using Clans;
using Prof;

namespace Quillmark.Tests.Rules.Battles;

/// <summary>The profile of a player who owns only the cards of his deck. A card of level 0 is in the deck, but not owned.</summary>
sealed record TestProfile(params KeyValuePair<eCard, int>[] Deck) : IBattleProfile
{
    public string pr_UserName { get; init; } = "Ada";
    public eAvatar pr_Avatar => eAvatar.QUEEN;
    public int pr_UserLevel => 4;
    public int pr_UserArena { get; init; } = 12;
    public int pr_UserRating { get; init; } = 5;
    public string? pr_ClanName { get; init; }
    public ClanIcon? pr_ClanIcon { get; init; }
    public eCard[] pr_Deck => [.. Deck.Select(card => card.Key)];
    public eUltimate pr_Ultimate => eUltimate.MINE;
    public bool pr_IsUseFixedCardsOrder { get; init; } = true;
    public KeyValuePair<eCard, int>[] pr_Cards => [.. Deck.Where(card => card.Value > 0)];
    public eUltimate[] pr_AvailableUlts { get; init; } = [eUltimate.MINE];
}
