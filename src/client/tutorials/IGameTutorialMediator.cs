using Game;

/// <summary>Leads the player through a battle of the tutorial.</summary>
public interface IGameTutorialMediator
{
    void Init(IGameplayMediatorClient_forTutorial gameplayMediator);
}
