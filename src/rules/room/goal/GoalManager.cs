using GameModel;

namespace GameRoom;

/// <summary>Decides whether a player has won the battle.</summary>
public interface IGoalManager
{
    eGoalState IsSomePlayerWin(out ePlayer winPlayer, bool isOvertimeUsed);

    /// <summary>Returns the result that the battle would have if it ended now.</summary>
    eGoalState GetForcedWinState(out ePlayer winPlayer);
}

/// <summary>
/// A player wins when he has killed the required number of enemy cards. In three cases, it is enough to have killed more cards than
/// the opponent: during the overtime, when the time is over, and when no card can affect an enemy any more.
/// </summary>
public sealed class GoalManager(IModel model, IGameData gameData) : IGoalManager
{
    public eGoalState IsSomePlayerWin(out ePlayer winPlayer, bool isOvertimeUsed)
    {
        winPlayer = ePlayer._END;
        switch (model.IsFixedCardsKilled(ePlayer.PLAYER_1), model.IsFixedCardsKilled(ePlayer.PLAYER_2))
        {
            case (true, true):
                return eGoalState.DEAD_HEAT;
            case (true, false):
                winPlayer = ePlayer.PLAYER_2;
                return eGoalState.WIN;
            case (false, true):
                winPlayer = ePlayer.PLAYER_1;
                return eGoalState.WIN;
        }
        if (isOvertimeUsed && GetForcedWinState(out winPlayer) == eGoalState.WIN)
            return eGoalState.WIN;
        return gameData.GetCurrentGameRoomTime() <= float.Epsilon || model.IsPotentialDeadheat()
            ? GetForcedWinState(out winPlayer)
            : eGoalState.IN_PROCESS;
    }

    public eGoalState GetForcedWinState(out ePlayer winPlayer)
    {
        var lead = model.GetFixedKilledCardsCount(ePlayer.PLAYER_2) - model.GetFixedKilledCardsCount(ePlayer.PLAYER_1);
        winPlayer = lead switch
        {
            > 0 => ePlayer.PLAYER_1,
            < 0 => ePlayer.PLAYER_2,
            _ => ePlayer._END,
        };
        return lead == 0 ? eGoalState.DEAD_HEAT : eGoalState.WIN;
    }
}
