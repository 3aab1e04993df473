namespace GameModel;

/// <summary>An object that can send its current state as events, for example for a player who returns to the battle.</summary>
public interface IEventSimulateStaticCreation
{
    void OnEventSimulateStaticCreation();
}
