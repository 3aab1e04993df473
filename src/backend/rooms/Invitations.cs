using Prof;

namespace Quillmark.Backend;

/// <summary>Whom the second seat of each battle is kept for.</summary>
sealed class Invitations(Loop loop)
{
    /// <param name="Match">The matchmaker's: the battle counts, and the guest may open its room.</param>
    public sealed record Invitation(string GuestId, Match? Match);

    /// <summary>Both as they were when they looked for an opponent: whoever has seen the other one changes neither his deck nor his crowns.</summary>
    public sealed record Match(IBattleProfile Owner, IBattleProfile Guest);

    static readonly TimeSpan s_Life = TimeSpan.FromMinutes(5);

    readonly Dictionary<string, Invitation> m_Invitations = [];

    public Invitation? Get(string battleRoomId) => m_Invitations.GetValueOrDefault(battleRoomId);

    /// <summary>The battle's room has ended, and its name is free for another one.</summary>
    public void Remove(string battleRoomId) => m_Invitations.Remove(battleRoomId);

    public void Add(string battleRoomId, string guestId, Match? match = null)
    {
        // Else two friends could fight each other for rating, and somebody would find another battle under the name of one that has counted.
        if (match is null && NetWork.RoomId.IsMatch(battleRoomId))
            return;
        var invitation = m_Invitations[battleRoomId] = new(guestId, match);
        loop.Schedule(s_Life, () =>
        {
            if (Get(battleRoomId) == invitation)
                m_Invitations.Remove(battleRoomId);
        });
    }
}
