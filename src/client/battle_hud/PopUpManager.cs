/// <summary>Says what the battle is at: whose turn it is, and what counts double from now on.</summary>
public interface IPopUpManager
{
    void ShowYouTurnMessage();
    void ManaX2Message();
    void DamageX2Message();
    void ShowOpponentTurnMessage();
    void ShowOvertimeMessage();

    /// <summary>The battle is over: no further turn is announced.</summary>
    void End();
}

/// <summary>Chooses the banner for what happens. They fly by one after the other; only that of the opponent's turn stays.</summary>
public sealed class PopUpManager : Component, IPopUpManager
{
    public const string TURN_OF = "GAME_SCENE_TURN_OF";

    const float TURN_DELAY = 0.7f;

    public GameplayMediatorClient m_GameplayMediator = null!;
    public YouTurnMessage m_YouTurnMessage = null!;
    public YouTurnMessage m_60SecLeftMessage = null!;
    public YouTurnMessage m_X2ManaMessage = null!;
    public YouTurnMessage m_OvertimeMessage = null!;
    public YouTurnMessage m_OvertimeMessageWatch = null!;
    public OpponentTurnMessage m_OpponentTurnMessage = null!;

    /// <summary>The first of them is up. Each calls what it is given when the next may come.</summary>
    readonly Queue<Action<Action>> m_Banners = [];

    IOpponentTurnMessage? m_LastTurn;

    /// <summary>Rises with every request, so that a late banner knows when it is out of date.</summary>
    int m_Requests;

    bool m_IsOver;

    public void ShowYouTurnMessage()
    {
        if (IsReplay)
            return;
        ClearLastTurn();
        CoroutineInterpolator.TimerUnmanaged(this, TURN_DELAY, () => Push(next =>
        {
            if (m_IsOver)
            {
                next();
                return;
            }
            var watched = m_GameplayMediator.GetWatchedName(isYou: true);
            m_YouTurnMessage.Play(Object, next, watched);
            if (watched is null)
                SoundCutter.Inst?.PlaySound("your_turn", false, false);
        }));
    }

    public void ShowOpponentTurnMessage()
    {
        if (IsReplay)
            return;
        ClearLastTurn();
        var request = m_Requests;
        CoroutineInterpolator.TimerUnmanaged(this, TURN_DELAY, () => Push(next =>
        {
            // This one stays, and nobody would take it away again.
            if (request == m_Requests && !m_IsOver)
                m_LastTurn = m_OpponentTurnMessage.Play(Object, m_GameplayMediator.GetWatchedName(isYou: false));
            next();
        }));
    }

    public void ManaX2Message()
    {
        ClearLastTurn();
        Push(next => m_60SecLeftMessage.Play(Object, next));
        Push(next => m_X2ManaMessage.Play(Object, next));
    }

    public void DamageX2Message() => ManaX2Message();

    public void ShowOvertimeMessage()
    {
        SoundManager.PlaySound("overtime", false, true);
        ClearLastTurn();
        var isOwn = m_GameplayMediator.pr_Mode == GameplayMediatorClient.eMediatorMode.GAME;
        Push(next => (isOwn ? m_OvertimeMessage : m_OvertimeMessageWatch).Play(Object, next));
    }

    public void End()
    {
        m_IsOver = true;
        ClearLastTurn();
    }

    bool IsReplay => m_GameplayMediator.pr_Mode == GameplayMediatorClient.eMediatorMode.REPLAY;

    void Push(Action<Action> banner)
    {
        m_Banners.Enqueue(banner);
        if (m_Banners.Count == 1)
            banner(ShowNext);
    }

    void ShowNext()
    {
        m_Banners.Dequeue();
        if (m_Banners.TryPeek(out var banner))
            banner(ShowNext);
    }

    void ClearLastTurn()
    {
        m_Requests++;
        m_LastTurn?.HideAndDestroy();
        m_LastTurn = null;
    }
}
