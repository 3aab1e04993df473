namespace NetWork;

/// <summary>The names of the types of rooms on the backend.</summary>
public static class RoomTypes
{
    public const string REGISTER = "register_room";
    public const string LOBBY = "lobby_room";
    public const string CLAN = "clan_room";
    public const string SEARCH = "search_room" + Config.ROOM_VERSION;
    public const string GAME = "game_room" + Config.ROOM_VERSION;
    public const string WATCH = "watch_room" + Config.ROOM_VERSION;
}
