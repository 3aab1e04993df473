partial class ErrorManager
{
    [Template("ErrorManager")]
    static SceneObject Layout()
    {
        var root = UiRect.New("ErrorManager", 0, 0);
        root.Rect!.Stretch();
        UiParts.Drawing("Sky", "MenuSky", root, 1536);
        UiParts.Drawing("Mentor", "mentor_alarmed", root, 520).At(0, 470);
        var panel = UiParts.Drawing("Panel", "panel", root, 980, 760).At(0, -100);
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", panel.Object, 900, 150).At(0, 350);
        var caption = UiParts.Text("Caption", ribbon.Object, 68, 680, "ERR_WIN_CAPTION").At(0, 12);
        var text = UiParts.Text("Text", panel.Object, 52, 800).At(0, 60);
        text.Rect!.Height = 380;
        text.Wraps = true;
        var sentence = UiParts.Text("Sentence", panel.Object, 52, 800, "ERR_WIN_SOMETHING").At(0, 135);
        (sentence.Rect!.Height, sentence.Wraps, sentence.Object.Active) = (230, true, false);
        var button = GameButton.New("Button", GameButton.eLook.GOLD, 520, 160, panel.Object, "ERR_WIN_AGAIN");
        button.At(0, -250);
        root.Add<ErrorManager>(self =>
        {
            self.m_Caption = caption.Get<LanguageStr>()!;
            (self.m_ErrorText, self.m_Sentence) = (text, sentence);
            self.m_ButtonText = button.Text().Get<LanguageStr>()!;
            button.m_OnClick = self.OnErrorClick;
        });
        return root;
    }

    static void ShowSmall(Label text)
    {
        text.At(0, -75);
        (text.Rect!.Height, text.Size, text.Colour) = (150, 32, Colour.Hex("#8F8BC4"));
    }
}
