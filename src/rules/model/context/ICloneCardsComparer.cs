namespace GameModel;

/// <summary>Finds a card's clone while a model is being copied.</summary>
public interface ICloneCardsComparer
{
    /// <summary>Null for no card and for a card that was not cloned.</summary>
    ICard? GetNewCard(ICard? oldCard);
}
