namespace Game;

/// <summary>Helper methods for the sides of a battle.</summary>
public static class Player
{
    static readonly EnumTexts<ePlayer> s_Texts = new(
        "Player.ToEnum Not found case label: ",
        "Player.ToString Not found case label: ");

    public static ePlayer ToEnum(string? player) => s_Texts.ToEnum(player, ePlayer._END);

    public static string ToString(ePlayer player) => s_Texts.ToText(player);

    public static ePlayer GetOpponent(ePlayer player)
    {
        if (player is ePlayer.PLAYER_1)
            return ePlayer.PLAYER_2;
        Assert.Check(player is ePlayer.PLAYER_2, $"Player.GetOpponent: incorrect player {player}");
        return ePlayer.PLAYER_1;
    }

    public static bool IsPlayer(ePlayer player) => player is ePlayer.PLAYER_1 or ePlayer.PLAYER_2;
}
