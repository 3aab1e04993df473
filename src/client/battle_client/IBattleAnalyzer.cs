/// <summary>Keeps how good the connection of a battle was, across restarts, until analytics have it.</summary>
public interface IBattleAnalyzer
{
    void OnLoading();
    void PushLogicalDisconnect();
    void PushConnect();
    void ShowDisconnectIcon();
    void HideDisconnectIcon();
}
