namespace GameModel;

/// <summary>Announces its whole current state again, for listeners that join late.</summary>
public interface IEventSimulateStaticCreation
{
    void OnEventSimulateStaticCreation();
}
