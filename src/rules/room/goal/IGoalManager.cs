namespace GameRoom;

/// <summary>Decides who has won.</summary>
public interface IGoalManager
{
    eGoalState IsSomePlayerWin(out ePlayer winPlayer, bool isOvertimeUsed);

    /// <summary>The result if the battle had to end now.</summary>
    eGoalState GetForcedWinState(out ePlayer winPlayer);
}
