namespace Game;

/// <summary>Tells friends where they can watch the own battle, while it lasts.</summary>
public interface IWatchInfoController
{
    void OnBattleStart(ePlayer player, int arena);
    void OnBattleEnd();

    /// <summary>Only the first call counts.</summary>
    void OnBattleComplete();

    void OnReconnect();
    void Dispose();
}
