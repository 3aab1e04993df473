using Quillmark.Engine;

partial class FightSceneExitWindow
{
    [Template("FightSceneExitWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("FightSceneExitWindow", 900, 560);
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        root.Add<WindowExitHandler>();
        var self = root.Add<FightSceneExitWindow>();
        var question = UiParts.Text("Question", root, 64, 780, "FIGHT_EXIT_WINDOW_QUESTION").At(0, 100);
        question.Rect!.Height = 220;
        question.Wraps = true;
        GameButton.New("Stay", GameButton.eLook.GREEN, 360, 150, root, "EXIT_GAME_STAY").At(-200, -150)
            .m_OnClick = () => root.Get<Window>()!.CloseWindow();
        GameButton.New("Leave", GameButton.eLook.RED, 360, 150, root, "EXIT_GAME_LEAVE").At(200, -150)
            .m_OnClick = self.OnConfirmClick;
        return root;
    }
}
