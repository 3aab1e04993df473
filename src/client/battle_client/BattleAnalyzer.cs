/// <summary>Nothing is kept yet.</summary>
public sealed class BattleAnalyzer : IBattleAnalyzer
{
    public static IBattleAnalyzer Inst { get; } = new BattleAnalyzer();

    public void OnLoading() { }
    public void BattleSessionStart(IGamePlayMediator_forBattleAnalyzer gamePlayMediator) { }
    public void PushData() { }
    public void PushLogicalDisconnect() { }
    public void PushConnect() { }
    public void BattleComplete() { }
    public void PushGoToMainMenuBtn() { }
    public void ShowDisconnectIcon() { }
    public void HideDisconnectIcon() { }
}
