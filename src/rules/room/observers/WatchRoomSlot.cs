namespace BattleObservers;

/// <summary>
/// Holds the watch room of a battle. The watch room is opened before the battle starts, and closed together with the battle's own
/// room.
/// </summary>
public sealed class WatchRoomSlot
{
    public IWatchRoomWrapper? pr_Room { get; private set; }

    public void SetWatchRoomWraper(IWatchRoomWrapper room) => pr_Room = room;

    public void RemoveWatchRoomWraper()
    {
        pr_Room?.Dispose();
        pr_Room = null;
    }
}
