using Game;

/// <summary>Counts the battle's last seconds down.</summary>
public interface IGameSessionEndTimer
{
    void Init(IGameTimer gameTimer);
}
