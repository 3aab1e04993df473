using Game;

/// <summary>Burns down with a side's turn.</summary>
public interface IPlayerTurnFuse
{
    void Init(IGameTimer turnTimer, ePlayer yourPlayer);
    void SetTurnActive(ePlayer player);
}
