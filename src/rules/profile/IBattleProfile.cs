using Clans;

namespace Prof;

/// <summary>What a battle reads of a player's profile.</summary>
public interface IBattleProfile
{
    string pr_UserName { get; }
    eAvatar pr_Avatar { get; }
    int pr_UserLevel { get; }
    int pr_UserArena { get; }
    int pr_UserRating { get; }
    string? pr_ClanName { get; }
    ClanIcon? pr_ClanIcon { get; }

    /// <summary>The chosen deck, in its order.</summary>
    eCard[] pr_Deck { get; }
    eUltimate pr_Ultimate { get; }
    /// <summary>The deck is dealt in its own order, not shuffled.</summary>
    bool pr_IsUseFixedCardsOrder { get; }

    /// <summary>Every card of the collection with its level.</summary>
    KeyValuePair<eCard, int>[] pr_Cards { get; }
    eUltimate[] pr_AvailableUlts { get; }
}
