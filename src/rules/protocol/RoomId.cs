namespace NetWork;

/// <summary>A room that a user opens is named after him: an optional mark, his id, "_" and a number.</summary>
public static class RoomId
{
    public const string ORDER_CARD_INIT = "ORDER_CARD_INIT_";
    public const string SEARCH = "search_";

    /// <summary>Before the number of a match, which the host names.</summary>
    public const string MATCH = "_m";

    public static bool IsMatch(string roomId) => roomId.Contains(MATCH, StringComparison.Ordinal);

    /// <summary>Nobody for an id that only is somebody's, and names no room of his.</summary>
    public static string OwnerOf(string roomId)
    {
        foreach (var mark in (ReadOnlySpan<string>)[ORDER_CARD_INIT, SEARCH])
            if (roomId.StartsWith(mark, StringComparison.Ordinal))
                roomId = roomId[mark.Length..];
        return roomId.LastIndexOf('_') is var end and >= 0 ? roomId[..end] : "";
    }
}
