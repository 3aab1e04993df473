namespace GameEventsPlayer;

/// <summary>One recorded event.</summary>
public interface INode
{
    eEventType GetNodeType();

    bool IsTimeExist();
    void SetTime(float time);
    /// <summary>Seconds that showing the event takes; 0 when nobody said.</summary>
    float GetTime();

    /// <summary>The node's own message, which must not be changed.</summary>
    NetMessage Serialize();

    INode CloneMe();

    /// <summary>What the event carries; made on the first call.</summary>
    Msg<TEnum> GetMsg<TEnum>() where TEnum : struct, Enum;
}
