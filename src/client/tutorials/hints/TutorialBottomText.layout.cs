partial class TutorialBottomText
{
    public static void New(SceneObject parent, CardStack_manipulator hand)
    {
        var root = UiRect.New("BottomText", 1107, 166, parent);
        var strip = UiRect.New("Strip", 1107, 166, root);
        strip.Active = false;
        UiParts.Drawing("Ribbon", "ribbon_blue", strip, 1107, 166);
        var text = UiParts.Text("Text", strip, 50, 864).At(0, 12);
        root.Add<TutorialBottomText>(t =>
        {
            (t.m_Internal, t.m_Hand) = (strip, hand);
            t.m_Text = text.Object.Add<LanguageStr>();
            t.m_TextAlpha = text.Object.Add<TapToContinueAlpha>();
        });
    }
}
