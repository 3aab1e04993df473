using Quillmark.Engine;

/// <summary>The battle. So far it shows only its field, and the way back.</summary>
public static class GameScene
{
    /// <summary>Pictures that are there before the scene opens, beside those of the battle's own cards.</summary>
    public static readonly string[] Sprites = ["button_red"];

    public static void Build() => Stage.New("Game", false, static root =>
    {
        root.Add<NoConnection_game>();
        UiParts.Drawing("Arena", "ArenaBack1", root, 1536);
        GameButton.New("Back", GameButton.eLook.RED, 420, 150, root, "EXIT_GAME_LEAVE").At(0, -850).m_OnClick = ConcreteLoading.GoFromGameSceneToMainMenu;
    });
}
