namespace GameModel;

public interface ICardFactory
{
    Card? Create(eCard cardType);
    /// <summary>A card that reads its data from the message later, when every object of the snapshot exists.</summary>
    Card? Create(NetMessage msgBase);
}
