namespace Quillmark.Backend;

/// <summary>Limits for what clients report about their battles. The host can't watch battles against bots, because they run in the client.</summary>
static class BattleLimits
{
    /// <summary>
    /// Minimum duration of a battle. The shortest of 4,800 battles between bots took 73 s, but a quick player with better cards
    /// may need less.
    /// </summary>
    public static readonly TimeSpan MinDuration = TimeSpan.FromSeconds(40);

    /// <summary>Maximum number of skulls that a player can win in a battle.</summary>
    public const int MAX_SKULLS = 8;
}
