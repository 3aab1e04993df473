using System.Collections;
using GameModel;

namespace Game;

/// <summary>How a tutorial follows a battle and steers it.</summary>
public interface IGameplayMediatorClient_forTutorial
{
    /// <summary>Replaces what plays before the first simulation; to be set while the game is set up.</summary>
    void SetStartGameCoroutine(Func<IEnumerator> clbk);

    event Action? ev_OnBotTurnStart;

    /// <summary>Also after each further move that the opponent gets within a turn.</summary>
    event Action? ev_OnButSubTurnStart;

    event Action? ev_OnPlayerTurnStart;

    /// <summary>Also after each further move that the player gets within a turn.</summary>
    event Action? ev_OnTurnStart;

    /// <summary>Raised whenever the hints of movable cards go.</summary>
    event Action? ev_OnTurnEnd;

    /// <summary>With the own mana.</summary>
    event Action<float>? ev_OnManaChange;

    event Action? ev_OnManaComplete;

    /// <summary>The player uses his own, whichever it is.</summary>
    event Action? ev_OnUseSomeUlt;

    bool IsCanMakeTurn();
    sPossibleMove[] GetPossibleMoves();
    void LockAllMoves();
    void UnLockAllMoves();
    void UnLock(sVec2Int pos, eDir dir);
    void SetIsCanDecManaCount(bool isCanDec);
    void SetEnableYourTurnMessage(bool isEnable);
    void ForcedShowYourTurnMessage();
    void SetEnableOpponentTurnMessage(bool isEnable);
    void ForcedShowOpponentTurnMessage();
    ILogicEventManager pr_EvManager { get; }
    void SetCardsShakeMode(ePlayer player, eTutorialCardShakeMode shakeMode);

    /// <summary>Null where no card stands.</summary>
    SceneObject? GetCardTransformOnPos(sPos pos);

    System.Numerics.Vector2[] GetSelfCardsManaPositions();
    void SetForcedPlayerLight(sPos pos, bool isForcedLight);
    void SetForcedOpponentLight(sPos pos, bool isForcedLight);
    void SetForcedShake(sPos pos, eTutorialCardShakeMode shakeMode);
    void SetMoveToFront(sPos pos, bool isMoveToFront);

    /// <summary>Passes the same tests as a swipe of the player.</summary>
    void MakeForcedPlayerMove(sPos pos, eDir dir);

    void ClickForcedUltBtn();
}
