/// <summary>One setting in a form: its name on the left, and the control that shows and changes its value on the right.</summary>
/// <param name="Place">Object that contains the control.</param>
readonly record struct ClanSettingRow(SceneObject Place)
{
    /// <summary>Distance between the centres of two rows.</summary>
    public const float ROW_DISTANCE = 188;

    const float WIDTH = 1024;
    const float CONTROL_WIDTH = 590;

    /// <param name="y">Position of the row's centre, from the parent's upper edge.</param>
    public static ClanSettingRow New(SceneObject parent, float y, string icon, string captionId)
    {
        var row = UiParts.Drawing(captionId, "row", parent, WIDTH, 172).At(0, y, 0.5f, 1).Object;
        var picture = UiParts.Drawing("Icon", icon, row, 104, 104).At(78, 0, 0);
        picture.KeepsProportions = true;
        UiParts.Text("Caption", row, 42, 0, captionId, TextAlign.Left).At(0, 0).Across(146, CONTROL_WIDTH + 30);
        var place = UiRect.New("Control", CONTROL_WIDTH, 134, row);
        place.Rect!.At(-CONTROL_WIDTH / 2 - 20, 0, 1);
        return new(place);
    }

    /// <summary>Adds two arrows with the current value between them. Holding an arrow down repeats the step.</summary>
    public (JXButton Left, Label Text, JXButton Right) NewStepper(Action onLeft, Action onRight)
    {
        var place = Place;
        return (NewArrow("arrow_left", 0, 67, onLeft), UiParts.Text("Value", place, 48, CONTROL_WIDTH - 290), NewArrow("arrow_right", 1, -67, onRight));

        JXButton NewArrow(string arrow, float anchor, float x, Action onClick)
        {
            var button = GameButton.New(arrow, GameButton.eLook.BLUE, 134, 134, place).At(x, 0, anchor);
            UiParts.Drawing("Arrow", arrow, button.Object, 76).At(0, 6);
            (button.m_IsUseMultiClickOnDown, button.m_OnClick) = (true, onClick);
            return button;
        }
    }

    /// <summary>Adds a button that shows the current value and opens a window to change it.</summary>
    public LanguageStr NewPick(Action onClick)
    {
        var button = GameButton.New("Pick", GameButton.eLook.BLUE, CONTROL_WIDTH, 134, Place);
        button.m_OnClick = onClick;
        button.Text().Size = 46;
        return button.Text().Object.Add<LanguageStr>();
    }
}
