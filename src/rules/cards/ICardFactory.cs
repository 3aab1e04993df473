using Game;

namespace GameModel;

public interface ICardFactory
{
    ICard_forCommands? Create(eCard cardType);
    /// <summary>A card that reads its data from the message later, when every object of the snapshot exists.</summary>
    ICard_forCommands? Create(NetMessage msgBase);
}
