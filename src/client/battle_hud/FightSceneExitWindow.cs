/// <summary>Asks whether the player wants to stop watching a battle.</summary>
public sealed class FightSceneExitWindow : ConfirmationWindow
{
    public static void CreateWindow(dOnCompleteWindow? clbk) => Window.Create<FightSceneExitWindow>(w => w.Init(clbk));

    [Template("FightSceneExitWindow")]
    static SceneObject Layout() => Layout<FightSceneExitWindow>("FIGHT_EXIT_WINDOW_QUESTION");
}
