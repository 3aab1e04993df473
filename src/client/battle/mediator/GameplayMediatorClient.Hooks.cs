using System.Collections;
using System.Numerics;
using GameModel;

namespace Game;

// What a tutorial steers, smiles, the cheers of those who watch, and the pause before the overtime.
partial class GameplayMediatorClient : IGameplayMediatorClient_forTutorial
{
    const string OVERTIME_LOCK = "OVERTIME";

    bool m_IsEnnableShowYourTurnMessage = true;
    bool m_IsEnableShowOpponentTurnMessage = true;
    bool m_IsOvertimeStarted;

    public event Action? ev_OnBotTurnStart;
    public event Action? ev_OnButSubTurnStart;
    public event Action? ev_OnPlayerTurnStart;
    public event Action? ev_OnTurnStart;
    public event Action? ev_OnTurnEnd;
    public event Action<float>? ev_OnManaChange;
    public event Action? ev_OnManaComplete;
    public event Action? ev_OnUseSomeUlt;

    public ILogicEventManager pr_EvManager => m_EventManager;

    public void SetStartGameCoroutine(Func<IEnumerator> clbk) => m_OnStartGame = clbk;
    public bool IsCanMakeTurn() => m_CardTurnTracer.pr_IsActiveAnyMove;
    public sPossibleMove[] GetPossibleMoves() => m_CardTurnTracer.CalculatePossibleMoves(m_You!.pr_Player);
    public void LockAllMoves() => m_CardTurnTracer.LockAllMoves();
    public void UnLockAllMoves() => m_CardTurnTracer.UnLockAllMoves();
    public void UnLock(sVec2Int pos, eDir dir) => m_CardTurnTracer.UnLock(pos, dir);
    public void SetIsCanDecManaCount(bool isCanDec) => m_You!.SetCanDecManaCount(isCanDec);
    public void SetEnableYourTurnMessage(bool isEnable) => m_IsEnnableShowYourTurnMessage = isEnable;
    public void ForcedShowYourTurnMessage() => m_Hud.m_PopUpManager.ShowYouTurnMessage();
    public void SetEnableOpponentTurnMessage(bool isEnable) => m_IsEnableShowOpponentTurnMessage = isEnable;
    public void ForcedShowOpponentTurnMessage() => m_Hud.m_PopUpManager.ShowOpponentTurnMessage();
    public void SetCardsShakeMode(ePlayer player, eTutorialCardShakeMode shakeMode) => m_VisualManager.SetTutorialShakeMode(player, shakeMode);
    public SceneObject? GetCardTransformOnPos(sPos pos) => GetCard(pos)?.pr_Body;
    public Vector2[] GetSelfCardsManaPositions() => m_VisualManager.GetSelfCardsManaPositions();
    public void SetForcedShake(sPos pos, eTutorialCardShakeMode shakeMode) => GetCard(pos)?.SetTutorialShakeMode(shakeMode);
    public void MakeForcedPlayerMove(sPos pos, eDir dir) => OnAreaSwipe(pos.x, pos.y, dir);
    public void ClickForcedUltBtn() => OnUltAppClick();

    public void SetForcedPlayerLight(sPos pos, bool isForcedLight)
    {
        if (isForcedLight)
            GetCard(pos)?.ForcedShowHint();
        else
            GetCard(pos)?.ForcedHideHint();
    }

    public void SetForcedOpponentLight(sPos pos, bool isForcedLight)
    {
        if (isForcedLight)
            GetCard(pos)?.ForcedShowOpponentHint();
        else
            GetCard(pos)?.ForcedHideOpponentHint();
    }

    public void SetMoveToFront(sPos pos, bool isMoveToFront)
    {
        if (isMoveToFront)
            GetCard(pos)?.pr_DragController.BringToFront_tutorial();
        else
            GetCard(pos)?.pr_DragController.BringToBack_tutorial();
    }

    IVCard_internal? GetCard(sPos pos) => m_VisualManager.GetCard(pos.x, pos.y);

    void SendSmile(eSmile smile) => Send(eClientGameMessageType.SMILE_CHAT, message => message.Set(eClientGameDataKey.SMILE, smile));

    void OnGotSmile(NetMessage netMessage)
    {
        var message = netMessage.To<eSmileChat>();
        m_Hud.m_SmileChatManager.OnIncommingSmile(message.GetEnum<ePlayer>(eSmileChat.PLAYER), message.GetEnum<eSmile>(eSmileChat.SMILE));
    }

    /// <summary>A spectator cheers for the side shown as the own one.</summary>
    public void SendFireCrackerBlue() => SendObserverFireCracker(m_You);
    public void SendFireCrackerRed() => SendObserverFireCracker(m_Opponet);

    void SendObserverFireCracker(PlayerInfo? side)
    {
        if (m_Mode == eMediatorMode.WATCH && side is not null)
            SendAnyway(eClientGameMessageType.OBSERVER_FIRECRACKER, message => message.Set(eClientGameDataKey.FIRECRACKER_PLAYER, side.pr_Player));
    }

    void SendObserverExit()
    {
        if (m_Mode == eMediatorMode.WATCH)
            SendAnyway(eClientGameMessageType.OBSERVER_EXIT);
    }

    void OnGotObserversFireCracker(NetMessage netMessage)
    {
        if (netMessage.To<eObserverFireCracker>().GetEnum<ePlayer>(eObserverFireCracker.PLAYER) == m_You?.pr_Player)
            ObserverConfettiParticle.CreateBlue(Object);
        else
            ObserverConfettiParticle.CreateRed(Object);
    }

    void OnOvertimeStart()
    {
        if (m_IsOvertimeStarted)
            return;
        m_IsOvertimeStarted = true;
        SetTurnTimersPause(true);
        InputLock.LockAll(OVERTIME_LOCK, InputLock.eBackground.NONE);
        Log.Info("OnOvertimeStart");
        m_Hud.m_PopUpManager.ShowOvertimeMessage();
    }

    void OnOvertimeEnd()
    {
        if (!m_IsOvertimeStarted)
            return;
        m_IsOvertimeStarted = false;
        SetTurnTimersPause(false);
        InputLock.UnLockAll(OVERTIME_LOCK);
        Log.Info("OnOvertimeEnd");
    }

    void SetTurnTimersPause(bool isPause)
    {
        m_TurnTimer.SetPause(isPause);
        m_TurnTimerOpponent.SetPause(isPause);
    }
}
