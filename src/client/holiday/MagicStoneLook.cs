/// <summary>The image of a magic stone, and the texts about the combo for which the player gets it in a battle.</summary>
public readonly record struct MagicStoneLook(string Stone, string NameId, string InfoId, Colour Light)
{
    /// <summary>All magic stones. The index is the value of <see cref="eMagicStones"/>.</summary>
    public static readonly MagicStoneLook[] All =
    [
        new("MagicStoneRed", "GAME_SCENE_COMBO_SWING", "WND_MAGIC_STONES_INFO_COMBO1", Colour.Hex("#FF604B")),
        new("MagicStoneOrange", "GAME_SCENE_COMBO_FATALITY", "WND_MAGIC_STONES_INFO_COMBO5", Colour.Hex("#FFCE4B")),
        new("MagicStoneYellow", "GAME_SCENE_COMBO_HUNT", "WND_MAGIC_STONES_INFO_COMBO2", Colour.Hex("#FFCE4B")),
        new("MagicStoneBlue", "GAME_SCENE_COMBO_LIKE_A_BOSS", "WND_MAGIC_STONES_INFO_COMBO6", Colour.Hex("#4BFDFF")),
        new("MagicStoneViolet", "GAME_SCENE_COMBO_STRIKE", "WND_MAGIC_STONES_INFO_COMBO13", Colour.Hex("#A44BFF")),
        new("MagicStonePurple", "GAME_SCENE_COMBO_ROYAL_STRIKE", "WND_MAGIC_STONES_INFO_COMBO4", Colour.Hex("#F94BFF")),
    ];
}
