using Quillmark.Engine;
using ZORIZ;

partial class ExitGameWindow
{
    sealed class Choice : Component, IPointerClick
    {
        public Action m_OnClick = null!;

        public void OnPointerClick(PointerEvent? e) => m_OnClick();
    }

    [Template("ExitGameWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("ExitGameWindow", 900, 560);
        var self = root.Add<ExitGameWindow>();
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        root.Add<WindowExitHandler>();
        NewText("Question", root, 100, 780, 220, 64, "EXIT_GAME_QUESTION");
        NewChoice("Stay", root, -200, "button_green", "EXIT_GAME_STAY", () => root.Get<Window>()!.CloseWindow());
        NewChoice("Leave", root, 200, "button_red", "EXIT_GAME_LEAVE", self.OnConfirmClick);
        return root;
    }

    static void NewChoice(string name, SceneObject parent, float x, string sprite, string textId, Action onClick)
    {
        var button = UiRect.New(name, 360, 150, parent);
        button.Rect!.AnchoredPosition = new(x, -150);
        button.Add<Image>(i => i.Sprite = SpriteLibrary.Find(sprite));
        button.Add<Choice>(c => c.m_OnClick = onClick);
        NewText("Text", button, 6, 320, 90, 60, textId);
    }

    static void NewText(string name, SceneObject parent, float y, float width, float height, float size, string textId)
    {
        var text = UiRect.New(name, width, height, parent);
        text.Rect!.AnchoredPosition = new(0, y);
        text.Add<Label>(l =>
        {
            l.Size = size;
            l.SmallestSize = size / 2;
            l.Wraps = true;
            l.CatchesPointer = false;
        });
        text.Add<LanguageStr>(l => l.m_Id = textId);
    }
}
