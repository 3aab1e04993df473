using Game;
using GameModel;

/// <summary>The hand of one side.</summary>
public interface ICardStack
{
    /// <param name="onMoveToNext">Told the id of the card that the player wants to get next.</param>
    void Init(ePlayer player, ILogicEventManager evManager, Action<int> onMoveToNext);

    /// <summary>Forgets the cards: they are announced anew.</summary>
    void Refresh();
}
