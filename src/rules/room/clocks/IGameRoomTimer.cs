namespace GameRoom;

/// <summary>Counts seconds down, never below 0.</summary>
public interface IGameRoomTimer
{
    /// <summary>Also stops it.</summary>
    void SetTime(float time);
    void StartDecTime();
    void StopDecTime();
    bool IsDecTime();
    float GetCurrentTime();
}

/// <summary>Counts seconds up.</summary>
public interface IGameRoomIncTimer
{
    void Reset();
    void StartIncTime();
    float GetCurrentTime();
}

/// <summary>The time that a player has for his turn.</summary>
public interface ITurnTimer
{
    void SetMaxPlayerTurnTime(float time);

    /// <summary>Goes on when it already runs for that player.</summary>
    void StartDecPlayerTurnTime(ePlayer player);

    void StartDecPlayerTurnTime(float time, ePlayer player);
    bool IsStarted(ePlayer player);
    float GetCurrentDecPlayerTurnTime();
}
