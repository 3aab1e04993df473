namespace Prof;

public interface IProfilerInboxRead;

/// <summary>Which of the messages to all players this one has seen and handled.</summary>
public interface IProfilerInboxWrite : IProfilerInboxRead
{
    event Action? ev_OnUpdateUnreadCount;
    event Action? ev_OnUpdateWorkedCount;

    /// <summary>The message does not count as unread now.</summary>
    bool IsSowed(string messageId);

    /// <param name="timeToNextAlert_s">When it counts as unread again; never below 1.</param>
    void SetShowedMessage(string messageId, int timeToNextAlert_s);

    bool IsWorked(string messageId);
    void SetWorkedMessage(string messageId);

    /// <param name="messages">The messages that still exist.</param>
    void RemoveExcessMessages(string[] messages);

    /// <summary>
    /// Events of the mailbox that were dealt with. They are remembered until the mailbox has lost them, so that none counts
    /// twice when the game ends in between.
    /// </summary>
    bool IsWorkedEvent(int id);

    void SetWorkedEvent(int id);

    /// <param name="events">The events that the mailbox still holds.</param>
    void RemoveExcessEvents(IReadOnlyCollection<int> events);
}
