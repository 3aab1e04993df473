/// <summary>The collection as the deck and the replacement of cards see it.</summary>
public interface ICardCollections
{
    void Refresh();

    /// <summary>Forgets a tile, which is neither moved nor destroyed.</summary>
    void DeleteCard(IMainMenuCard card);

    /// <summary>Takes a tile over where it is.</summary>
    void AddCard(IMainMenuCard card);
}
