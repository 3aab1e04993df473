namespace GameModel;

/// <summary>Types of the commands that make up a simulation. Some objects on the field only act during certain types of command.</summary>
public enum eTurnCommand
{
    ATTACK = 0,
    RETREAT = 1,
    COUNTERATTACK = 2,
    ADD_CARDS_ON_FIELD = 3,
    IDENTIFY_MOVING_CARDS = 4,
    SIMULATION_QUESTION = 5,
    USE_ULTIMATES = 6,
    START_PLAYER_TURN = 7,
    END_MAIN_SIMULATION = 8,
    END_PLAYER_TURN = 9,
    TURN_PENALTY = 10,
    INC_DROP_MANA = 11,
    FIGHT_START = 12,
    START_PLAYER_TURN_PAUSE = 13,
    PRE_END_PLAYER_TURN = 14,
    INC_CARDS_ON_FIELD = 15,
    ADD_CARDS_ON_FIELD_ONE_PLAYER = 16,
    /// <summary>No command is running.</summary>
    _END = 17,
}
