/// <summary>Asks whether the player wants to leave the game.</summary>
public sealed class ExitGameWindow : ConfirmationWindow
{
    public static void CreateWindow(dOnCompleteWindow? clbk) => Window.Create<ExitGameWindow>(w => w.Init(clbk));

    [Template("ExitGameWindow")]
    static SceneObject Layout() => Layout<ExitGameWindow>("EXIT_GAME_QUESTION");
}
