/// <summary>Asks whether the player gives up his battle.</summary>
public sealed class SurrenderWindow : ConfirmationWindow
{
    public static void CreateWindow(dOnCompleteWindow? clbk) => Window.Create<SurrenderWindow>(w => w.Init(clbk));

    [Template("SurrenderWindow")]
    static SceneObject Layout() => Layout<SurrenderWindow>("SURRENDER_QUESTION", "SURRENDER_NO", "SURRENDER_YES");
}
