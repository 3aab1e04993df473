/// <summary>Keeps how good the connection of a battle was, across restarts, until analytics have it.</summary>
public interface IBattleAnalyzer
{
    void OnLoading();

    /// <summary>The battle's scene has opened; from now on its figures are read there.</summary>
    void BattleSessionStart(IGamePlayMediator_forBattleAnalyzer gamePlayMediator);

    /// <summary>Takes the battle's figures down.</summary>
    void PushData();

    void PushLogicalDisconnect();
    void PushConnect();
    void BattleComplete();
    void PushGoToMainMenuBtn();
    void ShowDisconnectIcon();
    void HideDisconnectIcon();
}
