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

    /// <summary>When so many strangers of one house rest, its others do too: accounts are made in a moment.</summary>
    const int MaxStrangers = 3;

    sealed class Visit(Account player, string battleRoomId)
    {
        public Account Player => player;
        public string BattleRoomId => battleRoomId;
        public int Steps;

        /// <summary>There will be no battle: whoever came looks for another one.</summary>
        public bool IsOff;
    }

    /// <summary>By user.</summary>
    readonly Dictionary<string, Visit> m_Visits = [];

    readonly Dictionary<string, Account> m_Absent = [];

    public bool IsToBeAwaited(Account player) => !m_Absent.ContainsKey(player.UserId)
        && (!IsStranger(player) || m_Absent.Values.Count(absent => IsStranger(absent) && absent.House == player.House) < MaxStrangers)
        && m_Visits.GetValueOrDefault(player.UserId) is null or { Steps: Ready } or { IsOff: true, Steps: Come };

    static bool IsStranger(Account player) => player.House.Length > 0 && !Strangers.IsKnown(player.Days);

    public void Add(string battleRoomId, Account first, Account second)
    {
        Visit one = new(first, battleRoomId), other = new(second, battleRoomId);
        (m_Visits[first.UserId], m_Visits[second.UserId]) = (one, other);
        loop.Schedule(s_Time, () =>
        {
            End(one, other);
            End(other, one);
        });
    }

    void End(Visit own, Visit other)
    {
        if (m_Visits.GetValueOrDefault(own.Player.UserId) == own)
            m_Visits.Remove(own.Player.UserId);
        if (own.Steps < other.Steps)
            Rest(own.Player);
    }

    void Rest(Account player)
    {
        if (m_Absent.TryAdd(player.UserId, player))
            loop.Schedule(s_Rest, () => m_Absent.Remove(player.UserId));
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
        Rest(visit.Player);
        OnRoomEnd(battleRoomId);
    }

    public void OnRoomEnd(string battleRoomId)
    {
        foreach (var visit in m_Visits.Values)
            visit.IsOff |= visit.BattleRoomId == battleRoomId;
    }
}
