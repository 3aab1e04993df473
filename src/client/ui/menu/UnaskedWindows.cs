/// <summary>What the menu tells by itself; the first of those that wait comes first.</summary>
public enum eUnasked { SEASON_RESULT, CLAN_CHEST, GREETING, GIFT, FRIEND_JOINED, LETTER, OFFER, TV, RATE_US, CHANNEL, _END }

/// <summary>
/// Gives windows that nobody asked for their turn: one each time the menu appears, when nothing else is open or flies, and
/// none in the menu in which a newcomer ends his tutorial. What is still worth telling asks again in the next menu.
/// </summary>
public sealed class UnaskedWindows : Component
{
    /// <summary>So long all is quiet before, and the most important has time to ask.</summary>
    const float QUIET_TIME = 0.5f;

    static readonly SceneSlot<UnaskedWindows> m_Inst = new();

    eUnasked m_First = eUnasked._END;
    eUnasked m_Turn = eUnasked._END;
    float m_QuietTime;
    bool m_IsOver;
    bool m_IsFirstEvening;

    /// <summary>Nobody would be disturbed now.</summary>
    public static bool IsQuiet => InputLock.IsGestureEnabled() && InputLock.IsGuiEnabled() && !RewardFlyObject.IsAnyFlying && WindowManager.Inst?.IsBusy() == false;

    /// <summary>This menu began within the tutorial.</summary>
    public static bool IsFirstEvening => m_Inst.Current is { m_IsFirstEvening: true };

    /// <summary>Asked in each frame by who has something to tell. True once: then it is told.</summary>
    /// <param name="isReady">False only keeps its place.</param>
    public static bool IsTurn(eUnasked window, bool isReady = true) => m_Inst.Current?.Ask(window, isReady) == true;

    /// <summary>Something else has been told in this menu, or nothing shall be.</summary>
    public static void Skip()
    {
        if (m_Inst.Current is { } current)
            current.m_IsOver = true;
    }

    bool Ask(eUnasked window, bool isReady)
    {
        if (m_IsOver)
            return false;
        if (isReady && window == m_Turn && IsQuiet)
            return m_IsOver = true;
        if (window < m_First)
            m_First = window;
        return false;
    }

    protected override void OnCreated()
    {
        m_Inst.TryTake(this);
        m_IsOver = m_IsFirstEvening = !TutorialUtility.IsComplete;
    }

    protected override void OnLateFrame()
    {
        if (m_IsOver)
            return;
        m_QuietTime = IsQuiet ? m_QuietTime + Clock.FrameTime : 0;
        m_Turn = m_QuietTime >= QUIET_TIME ? m_First : eUnasked._END;
        m_First = eUnasked._END;
    }
}
