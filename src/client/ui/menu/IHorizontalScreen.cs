public interface IHorizontalScreen
{
    /// <summary>Puts the strip under the finger, if that is on it.</summary>
    bool ActivateTouchScroll();

    void ScrollTo(int index);

    /// <summary>Stops the strip if the finger is on it.</summary>
    void StopScroll();

    /// <summary>The page nearest the middle now.</summary>
    int GetNearScrollIndex();

    /// <summary>Raised when the strip sets off for a page.</summary>
    event HorizontalScreen.dOnScrollTo? ev_OnScrollTo;
}
