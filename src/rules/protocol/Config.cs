/// <summary>The version of the search, battle and watch rooms. The host only opens them for clients with the same version.</summary>
public static class Config
{
    public const string ROOM_VERSION = "_0.76";
}
