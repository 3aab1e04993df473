namespace GameModel;

/// <summary>What will probably happen if the player swipes a card in a certain direction.</summary>
public enum eMovingCardPotentialResult
{
    /// <summary>The card meets one of its own side and does something to it, such as healing it.</summary>
    INTERACT_WITH_SELF_CARD = 0,
    /// <summary>The card meets an enemy.</summary>
    ENEMY_CARD = 1,
    /// <summary>The card only moves.</summary>
    SIMPLE_MOVE = 2,
    /// <summary>Something else stops the card, such as a special cell.</summary>
    ANOTHER = 3,
    _END = 4,
}
