namespace MainMenuTutorial;

/// <summary>The tutorials are complete, so this state does nothing.</summary>
public sealed class State_Complete() : BaseState(eTutorialState.COMPLETE);
