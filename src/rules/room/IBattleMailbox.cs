using ProfEvents;

namespace GameRoom;

public interface IBattleMailbox
{
    /// <param name="clbk">Called once, also when the result could not be kept.</param>
    void Write(string userId, BattleComplateEvent result, Action clbk);
}
