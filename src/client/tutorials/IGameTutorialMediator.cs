/// <summary>Leads the player through a battle of the tutorial.</summary>
public interface IGameTutorialMediator
{
    void Init(IGameplayMediatorClient_forTutorial gameplayMediator);

    /// <summary>The battle is over: who was explaining something goes.</summary>
    void End();
}
