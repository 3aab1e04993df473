using Game;

namespace Quillmark.Backend;

/// <summary>
/// How far those have come whom the matchmaker has brought together. Whoever lets the other one wait in vain meets nobody for a
/// while.
/// </summary>
sealed class Meetings(Loop loop)
{
    /// <summary>By then a battle has begun or failed.</summary>
    static readonly TimeSpan s_Time = TimeSpan.FromSeconds(35);

    static readonly TimeSpan s_Rest = TimeSpan.FromMinutes(5);

    const int Ready = 2;

    sealed class Visit(string battleRoomId)
    {
        public string BattleRoomId => battleRoomId;
        public int Steps;
    }

    /// <summary>By user.</summary>
    readonly Dictionary<string, Visit> m_Visits = [];

    readonly HashSet<string> m_Absent = [];

    public bool IsToBeAwaited(string userId) => !m_Absent.Contains(userId) && m_Visits.GetValueOrDefault(userId) is null or { Steps: Ready };

    public void Add(string battleRoomId, string userId, string otherId)
    {
        Visit one = new(battleRoomId), other = new(battleRoomId);
        (m_Visits[userId], m_Visits[otherId]) = (one, other);
        loop.Schedule(s_Time, () =>
        {
            End(userId, one, other);
            End(otherId, other, one);
        });
    }

    void End(string userId, Visit own, Visit other)
    {
        if (m_Visits.GetValueOrDefault(userId) == own)
            m_Visits.Remove(userId);
        if (own.Steps < other.Steps && m_Absent.Add(userId))
            loop.Schedule(s_Rest, () => m_Absent.Remove(userId));
    }

    /// <summary>He has said that in the battle's room.</summary>
    public void OnMessage(string battleRoomId, string userId, eClientGameMessageType type)
    {
        var steps = type switch { eClientGameMessageType.BATTLE_INIT => 1, eClientGameMessageType.IS_LOADING_SUCCESS => Ready, _ => 0 };
        if (steps > 0 && m_Visits.GetValueOrDefault(userId) is { } visit && visit.BattleRoomId == battleRoomId)
            visit.Steps = Math.Max(visit.Steps, steps);
    }
}
