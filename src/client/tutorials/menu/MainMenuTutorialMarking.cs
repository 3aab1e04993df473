/// <summary>Adds markers to buttons when a page of the main menu is created.</summary>
static class MainMenuTutorialMarking
{
    /// <summary>Marks a button, so that the tutorials can point at it.</summary>
    /// <param name="x">Horizontal distance of the fingertip from the button's middle.</param>
    /// <param name="y">Vertical distance of the fingertip from the button's middle.</param>
    /// <param name="turn">Rotation of the hand in degrees, so that it doesn't cover something important.</param>
    public static JXButton Mark(this JXButton button, string id, float x = 0, float y = 0, float turn = 0)
    {
        var finger = UiRect.New(id, 0, 0, button.Object);
        finger.Rect!.AnchoredPosition = new(x, y);
        finger.LocalRotation = turn;
        finger.Add<MainMenuTutorialMarker>(m => (m.m_Id, m.m_FingerPos, m.m_DelegateBtn) = (id, finger, button));
        return button;
    }
}
