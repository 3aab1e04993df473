static class MainMenuTutorialMarking
{
    /// <summary>For layouts: lets the menu's tutorial point at the button, at this place from its middle.</summary>
    /// <param name="turn">Of the finger, where the hand would hide something.</param>
    public static JXButton Mark(this JXButton button, string id, float x = 0, float y = 0, float turn = 0)
    {
        var finger = UiRect.New(id, 0, 0, button.Object);
        finger.Rect!.AnchoredPosition = new(x, y);
        finger.LocalTurn = turn;
        finger.Add<MainMenuTutorialMarker>(m => (m.m_Id, m.m_FingerPos, m.m_DelegateBtn) = (id, finger, button));
        return button;
    }
}
