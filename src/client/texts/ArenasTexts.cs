/// <summary>The names of the images and texts of arenas.</summary>
public static class ArenasTexts
{
    public static int pr_LastArenaNum => 12;

    public static string GetName(int arenaNum) => FormattableString.Invariant($"ARENA_{arenaNum}");
    public static string GetImageName(int arenaNum) => FormattableString.Invariant($"ArenaIcon{arenaNum}");
}
