namespace Clans;

public static class ClanIconNames
{
    public static string GetImageName(int id) => $"ClanIcon{id:00}";

    /// <summary>Shown for a player without a clan.</summary>
    public static string GetNoClanImageName() => "NoClanIcon";
}
