namespace Prof;

/// <summary>A clock. On the client, it raises an event every second.</summary>
public interface ICounterTimeStamp
{
    DateTime pr_TimeStamp { get; }

    /// <summary>Raised every second on the client; never on the host.</summary>
    event Action? ev_OnUpdate_sec;
}
