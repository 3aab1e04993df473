using Game;
using GameModel;

/// <summary>The hand of one side as spectators see it.</summary>
public interface ICardStackForWatch
{
    void Init(ePlayer player, ILogicEventManager evManager);
}
