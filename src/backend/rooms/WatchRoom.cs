using Game;
using NetWork;
using WatchRoomProtocol;

namespace Quillmark.Backend;

/// <summary>Relays a battle that runs in a player's own game to those who watch it.</summary>
sealed class WatchRoom(Host host, string id) : HostedRoom(host, id, RoomTypes.Watch)
{
    readonly string m_HostId = Access.OwnerOf("", id);

    /// <summary>Watchers who have the whole picture and can follow what happens.</summary>
    readonly HashSet<RoomPlayer> m_Following = [];

    bool IsHost(RoomPlayer player) => player.UserId == m_HostId;
    RoomPlayer? BattleHost => Players.FirstOrDefault(IsHost);
    IEnumerable<RoomPlayer> Watchers => Players.Where(player => !IsHost(player));

    protected override void OnJoin(RoomPlayer player) => OnReturn(player);

    protected override void OnReturn(RoomPlayer player)
    {
        if (!IsHost(player))
            AskForPicture(player);
        else
            // Watchers may come before the battle's host, or while he is away.
            foreach (var watcher in Watchers.Where(watcher => !m_Following.Contains(watcher)))
                AskForPicture(watcher);
    }

    void AskForPicture(RoomPlayer watcher)
    {
        m_Following.Remove(watcher);
        Tell(new ReqStatic(watcher.UserId));
    }

    void Tell(IProtocol message) => BattleHost?.SendMessage(message.Serialize());

    protected override void OnMessage(RoomPlayer player, NetMessage message)
    {
        if (!IsHost(player))
        {
            if (message.To<eClientGameDataKey>().TryGet(eClientGameDataKey.MESSAGE_TYPE, out eClientGameMessageType type)
                && type is eClientGameMessageType.OBSERVER_FIRECRACKER or eClientGameMessageType.OBSERVER_EXIT or eClientGameMessageType.OBSERVER_ENTER)
                Tell(new ReqMessage(player.UserId, message));
            else
                Drop(player, "not for watchers");
            return;
        }
        var protocol = Read(() => Protocol.Deserialize(message));
        if (protocol?.To<AnsSimulation>() is { } simulation)
        {
            var isPicture = simulation.pr_SimulationType != AnsSimulation.eSimulationType.DYNAMIC;
            foreach (var watcher in Watchers)
            {
                var isWanted = simulation.pr_SimulationType == AnsSimulation.eSimulationType.FORCED_STATIC || m_Following.Contains(watcher) != isPicture;
                if (!isWanted || !watcher.IsPresent)
                    continue;
                watcher.SendMessage(simulation.pr_Simulation);
                m_Following.Add(watcher);
            }
        }
        else if (protocol?.To<AnsRemove>() is { } removal && Watchers.FirstOrDefault(watcher => watcher.UserId == removal.pr_GuestId) is { } removed)
            Remove(removed);
        else if (protocol is null)
            Drop(player, "an unknown message");
    }

    protected override void OnGone(RoomPlayer player)
    {
        if (IsHost(player))
        {
            End();
            return;
        }
        m_Following.Remove(player);
        Msg<eClientGameDataKey> exit = new();
        exit.Set(eClientGameDataKey.MESSAGE_TYPE, eClientGameMessageType.OBSERVER_EXIT);
        Tell(new ReqMessage(player.UserId, exit));
    }
}
