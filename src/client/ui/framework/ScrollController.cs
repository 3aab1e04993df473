/// <summary>Decides once for each touch whether it scrolls, which way, and so whose it is.</summary>
public sealed class ScrollController : Component
{
    public enum eState { DEFAULT = 0, TOUCH = 1 }

    /// <summary>Pixels that turn a touch into a scroll.</summary>
    public float CLICK_THRESHOLD = 20;

    eState m_State;

    public void ResetStateIfNeed() => m_State = eState.DEFAULT;

    protected override void OnDisabled() => ResetStateIfNeed();

    protected override void OnFrame()
    {
        if (!InputLock.IsGestureEnabled())
            m_State = eState.DEFAULT;
        else if (m_State == eState.TOUCH)
            Watch();
        else if (Pointer.WentDown)
        {
            m_State = eState.TOUCH;
            ScrollCatcher.SendDisableScroll();
        }
    }

    void Watch()
    {
        var way = Pointer.Position - Pointer.PressPosition;
        if (way.Length() < CLICK_THRESHOLD)
        {
            if (!Pointer.WentUp)
                return;
            ScrollCatcher.MouseUpWithoutScroll();
        }
        else if (MathF.Abs(way.X) > MathF.Abs(way.Y) ? ScrollCatcher.SendHorizontalScroll() : ScrollCatcher.SendVerticalScroll())
        {
            JXButton.SendForcedMouseUp_toAll();
        }
        m_State = eState.DEFAULT;
    }
}
