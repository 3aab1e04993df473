namespace MainMenuTutorial;

/// <summary>The tutorials are over.</summary>
public sealed class State_Complete() : BaseState(eTutorialState.COMPLETE);
