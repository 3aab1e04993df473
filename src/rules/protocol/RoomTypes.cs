namespace NetWork;

public static class RoomTypes
{
    public const string Register = "register_room";
    public const string Lobby = "lobby_room";
    public const string Clan = "clan_room";
    public const string Search = "search_room" + Config.ROOM_VERSION;
    public const string Game = "game_room" + Config.ROOM_VERSION;
    public const string Watch = "watch_room" + Config.ROOM_VERSION;
}
