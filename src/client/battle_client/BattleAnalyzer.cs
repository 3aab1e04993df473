/// <summary>Nothing is kept yet.</summary>
public sealed class BattleAnalyzer : IBattleAnalyzer
{
    public static IBattleAnalyzer Inst { get; } = new BattleAnalyzer();

    public void OnLoading() { }
    public void PushLogicalDisconnect() { }
    public void PushConnect() { }
    public void ShowDisconnectIcon() { }
    public void HideDisconnectIcon() { }
}
