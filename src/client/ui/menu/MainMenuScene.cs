using Quillmark.Engine;

/// <summary>The main menu. So far it is a place to stand on.</summary>
public static class MainMenuScene
{
    /// <summary>Pictures that are there before the scene opens.</summary>
    public static readonly string[] Sprites = ["MenuSky", "ArenaIcon1", "Logo"];

    public static void Build() => Stage.New("MainMenu", true, static root =>
    {
        root.Add<DisableLoadingAnalytic>();
        root.Add<NoConnection_mainMenu>();
        UiParts.Drawing("Sky", "MenuSky", root, 1536);
        UiParts.Drawing("Logo", "Logo", root, 900).At(0, 560);
        UiParts.Drawing("Arena", "ArenaIcon1", root, 820).At(0, -60);
    });
}
