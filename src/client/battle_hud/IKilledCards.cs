using Game;
using GameModel;

/// <summary>Counts the cards that one side lost.</summary>
public interface IKilledCards
{
    void Init(ePlayer player, ILogicEventManager evManager);
    void Refresh();
    int GetKilledCardsCount();
}
