using NetWork;

namespace GameRoom;

/// <summary>The two players of a battle. The first one who is added is PLAYER_1.</summary>
public interface IPlayersManager
{
    /// <summary>Returns false if there are already two players.</summary>
    bool PushPlayer(IPlayer player);
    int GetPlayersCount();
    IPlayer? GetPlayer(ePlayer player);

    /// <summary>Returns <c>_END</c> for a user who is not one of the two players, such as a spectator.</summary>
    ePlayer GetPlayerType(IPlayer player);
}

/// <summary>Knows which users are the two players of a battle.</summary>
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

    public ePlayer GetPlayerType(IPlayer player) => m_Players.IndexOf(player) is var index and >= 0 ? (ePlayer)index : ePlayer._END;
}
