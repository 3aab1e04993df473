namespace Clans;

/// <summary>The names of the images of clan emblems.</summary>
public static class ClanIconNames
{
    public static string GetImageName(int id) => $"ClanIcon{id:00}";

    /// <summary>Returns the name of the image that is shown for a player without a clan.</summary>
    public static string GetNoClanImageName() => "NoClanIcon";
}
