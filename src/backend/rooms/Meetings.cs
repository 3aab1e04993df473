using Game;

namespace Quillmark.Backend;

/// <summary>
/// How far those have come whom the matchmaker has brought together. Whoever lets the other one wait in vain, or calls the
/// battle off, meets nobody for a while.
/// </summary>
sealed class Meetings(Loop loop)
{
    /// <summary>By then a battle has begun or failed.</summary>
    static readonly TimeSpan s_Time = TimeSpan.FromSeconds(35);

    static readonly TimeSpan s_Rest = TimeSpan.FromMinutes(5);

    const int CalledOff = -1, Come = 1, Ready = 2;

    sealed class Visit(string battleRoomId)
    {
        public string BattleRoomId => battleRoomId;
        public int Steps;

        /// <summary>There will be no battle: whoever came looks for another one.</summary>
        public bool IsOff;
    }

    /// <summary>By user.</summary>
    readonly Dictionary<string, Visit> m_Visits = [];

    readonly HashSet<string> m_Absent = [];

    public bool IsToBeAwaited(string userId) => !m_Absent.Contains(userId) && m_Visits.GetValueOrDefault(userId) is null or { Steps: Ready } or { IsOff: true, Steps: Come };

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
        if (own.Steps < other.Steps)
            Rest(userId);
    }

    void Rest(string userId)
    {
        if (m_Absent.Add(userId))
            loop.Schedule(s_Rest, () => m_Absent.Remove(userId));
    }

    /// <summary>He has said that in the battle's room.</summary>
    /// <param name="isAsked">Both have come, and the room waits until they are ready.</param>
    public void OnMessage(string battleRoomId, string userId, eClientGameMessageType type, bool isAsked)
    {
        if (m_Visits.GetValueOrDefault(userId) is not { Steps: not CalledOff } visit || visit.BattleRoomId != battleRoomId)
            return;
        visit.Steps = type switch
        {
            eClientGameMessageType.BATTLE_CANCEL when !isAsked => CalledOff,
            eClientGameMessageType.BATTLE_INIT => Math.Max(visit.Steps, Come),
            eClientGameMessageType.IS_LOADING_SUCCESS when isAsked => Ready,
            _ => visit.Steps,
        };
        if (visit.Steps != CalledOff)
            return;
        Rest(userId);
        OnRoomEnd(battleRoomId);
    }

    public void OnRoomEnd(string battleRoomId)
    {
        foreach (var visit in m_Visits.Values)
            visit.IsOff |= visit.BattleRoomId == battleRoomId;
    }
}
