namespace Quillmark.Backend;

/// <summary>What one battle can bring. The host does not see those against bots, so this bounds what players tell of them.</summary>
static class HonestBattle
{
    /// <summary>The shortest of 4,800 battles between bots took 73 s; a quick player with better cards may need less.</summary>
    public static readonly TimeSpan Shortest = TimeSpan.FromSeconds(40);

    public const int MaxSkulls = 8;
}
