using GameModel;

namespace GameEventsPlayer;

/// <summary>How long an iteration, the smallest step of a simulation, takes on the screen.</summary>
public static class CommandTimeConfig
{
    /// <summary>Returns how many seconds an iteration of the command takes on the screen, if it does any work.</summary>
    public static float GetIterationTime(eTurnCommand command) => command switch
    {
        eTurnCommand.START_PLAYER_TURN_PAUSE => 2.2f,
        eTurnCommand.END_PLAYER_TURN => 1,
        eTurnCommand.ADD_CARDS_ON_FIELD or eTurnCommand.ADD_CARDS_ON_FIELD_ONE_PLAYER => 0.3f,
        eTurnCommand.FIGHT_START => 4.5f,
        _ => 0.02f,
    };
}
