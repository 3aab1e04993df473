namespace Game;

/// <summary>Tells nobody of the battle.</summary>
public class WatchInfoController : IWatchInfoController
{
    public void OnBattleStart(ePlayer player, int arena) { }
    public void OnBattleEnd() { }
    public void OnBattleComplete() { }
    public void OnReconnect() { }
    public void Dispose() { }
}
