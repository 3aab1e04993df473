using NetWork;

namespace GameRoom;

/// <summary>The two players, in the order of their seats.</summary>
public interface IPlayersManager
{
    /// <summary>False when both seats are taken.</summary>
    bool PushPlayer(IPlayer player);
    int GetPlayersCount();
    IPlayer? GetPlayer(ePlayer player);

    /// <summary><c>_END</c> for a connection without a seat.</summary>
    ePlayer GetPlayerType(IPlayer player);
}

public sealed class PlayersManager : IPlayersManager
{
    readonly List<IPlayer> m_Players = [];

    public bool PushPlayer(IPlayer player)
    {
        if (m_Players.Count == 2)
            return false;
        m_Players.Add(player);
        return true;
    }

    public int GetPlayersCount() => m_Players.Count;

    public IPlayer? GetPlayer(ePlayer player)
    {
        Assert.Check(Player.IsPlayer(player), $"PlayersManager.GetPlayer: unknown player {player}");
        return Player.IsPlayer(player) ? m_Players.ElementAtOrDefault((int)player) : null;
    }

    public ePlayer GetPlayerType(IPlayer player) => m_Players.IndexOf(player) is var seat and >= 0 ? (ePlayer)seat : ePlayer._END;
}
