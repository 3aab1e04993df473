using ProfEvents;

namespace GameRoom;

/// <summary>Puts the result of a battle into a player's mailbox.</summary>
public interface IBattleMailbox
{
    /// <param name="clbk">Called once, even if the result could not be stored.</param>
    void Write(string userId, BattleComplateEvent result, Action clbk);
}
