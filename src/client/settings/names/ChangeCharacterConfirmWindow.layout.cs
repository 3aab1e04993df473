partial class ChangeCharacterConfirmWindow
{
    [Template("ChangeCharacterConfirmWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ChangeCharacterConfirmWindow>(960, 1180, "CCHARACTER_WIN_CONFIRM_CAPTION", static w => w.OnCloseClick);
        var root = self.Object;
        var portrait = UiParts.Drawing("Portrait", "row_gold", root, 320, 320).At(0, 270);
        self.m_AvatarImg = UiParts.Drawing("Face", "Avatar1MeteorRainIcon", portrait.Object, 275);
        self.m_UltTee = portrait.Object.Add<JXAtlasTeeConnection>(static c => c.m_AtlasTee = new("portraits"));
        self.m_NameText = UiParts.Text("Name", root, 76, 800).At(0, 55);
        self.m_NameText.Colour = Colour.Hex("#FFE27A");
        var text = UiParts.Text("Text", root, 44, 820, "CCHARACTER_WIN_CONFIRM_1").At(0, -60);
        text.Rect!.Height = 120;
        text.Wraps = true;
        UiParts.Text("Word", root, 60, 800, "CCHARACTER_WIN_CONFIRM_2").At(0, -155).Colour = Colour.Hex("#FFE27A");
        self.m_InputField = InputField.New("Input", 760, 140, root, textSize: 60).At(0, -275);
        self.m_InputField.Confirmed += self.OnEnter;

        var ok = UiRect.New("Ok", 420, 150, root);
        ok.Rect!.At(0, -455);
        self.m_OkBtn = GameButton.New("Active", GameButton.eLook.GREEN, 420, 150, ok, "CCHARACTER_WIN_OK");
        self.m_OkBtn.m_OnClick = self.OnConfirmClick;
        self.m_OkUnactiveBtn = GameButton.New("Unactive", GameButton.eLook.GREY, 420, 150, ok, "CCHARACTER_WIN_OK");
        self.m_OkBtnsSwitcher = ok.Add<JXButtonSwitcher>(s => s.m_Buttons = [self.m_OkBtn, self.m_OkUnactiveBtn]);
        return root;
    }
}
