namespace GameRoom;

/// <summary>How a battle stands.</summary>
public enum eGoalState
{
    IN_PROCESS,
    WIN,
    DEAD_HEAT,
    _END,
}
