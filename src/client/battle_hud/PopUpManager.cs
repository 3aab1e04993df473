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

/// <summary>Chooses the banner for what happens, and keeps at most one of the opponent's turn up.</summary>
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

    IOpponentTurnMessage? m_LastTurn;

    /// <summary>Rises with every request, so that a late banner knows when it is out of date.</summary>
    int m_Requests;

    bool m_IsOver;

    public void ShowYouTurnMessage()
    {
        if (IsReplay)
            return;
        ClearLastTurn();
        CoroutineInterpolator.TimerUnmanaged(this, TURN_DELAY, () =>
        {
            if (m_IsOver)
                return;
            var watched = m_GameplayMediator.GetWatchedName(isYou: true);
            m_YouTurnMessage.Play(Object, null, watched);
            if (watched is null)
                SoundCutter.Inst?.PlaySound("your_turn", false, false);
        });
    }

    public void ShowOpponentTurnMessage()
    {
        if (IsReplay)
            return;
        ClearLastTurn();
        var request = m_Requests;
        CoroutineInterpolator.TimerUnmanaged(this, TURN_DELAY, () =>
        {
            // This one stays, and nobody would take it away again.
            if (request == m_Requests && !m_IsOver)
                m_LastTurn = m_OpponentTurnMessage.Play(Object, m_GameplayMediator.GetWatchedName(isYou: false));
        });
    }

    public void ManaX2Message()
    {
        ClearLastTurn();
        m_60SecLeftMessage.Play(Object, () => m_X2ManaMessage.Play(Object, null));
    }

    public void DamageX2Message() => ManaX2Message();

    public void ShowOvertimeMessage()
    {
        SoundManager.PlaySound("overtime", false, true);
        ClearLastTurn();
        var isOwn = m_GameplayMediator.pr_Mode == GameplayMediatorClient.eMediatorMode.GAME;
        (isOwn ? m_OvertimeMessage : m_OvertimeMessageWatch).Play(Object, null);
    }

    public void End()
    {
        m_IsOver = true;
        ClearLastTurn();
    }

    bool IsReplay => m_GameplayMediator.pr_Mode == GameplayMediatorClient.eMediatorMode.REPLAY;

    void ClearLastTurn()
    {
        m_Requests++;
        m_LastTurn?.HideAndDestroy();
        m_LastTurn = null;
    }
}
