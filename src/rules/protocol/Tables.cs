namespace NetWork;

/// <summary>The names of the database tables that clients may read.</summary>
public static class Tables
{
    public const string USERS = "users";
    public const string SYSTEM_CONFIG = "systemConfig";
    public const string EVENTS = "events";
    public const string RATING_COMPLEX = "ratingComplex";
    public const string BATTLE_HEADER = "battleArhiveHeader";
    public const string BATTLE_DATA = "battleArhiveData";
    public const string BATTLE_COUNTER = "battleArhiveCounter";
    public const string CLANS_RATING = "clansRating";
    public const string CLANS_USERS = "clansUsers";
    public const string CLANS_TOP = "clansTop";
    public const string INBOX_CONFIG = "inboxConfig";
    public const string INBOX_MESSAGES = "inboxMessages";
    public const string INBOX_TEMPLATE = "inboxTemplate";
    public const string COMPUTER_BUILD = "computerbuild";
    public const string PUSH_NOTIFICATIONS = "PushNotif";
    public const string PLAYER_OBJECTS = "PlayerObjects";

    /// <summary>Table of the configuration. There is one for each room version.</summary>
    public static readonly string Config = "config" + CharacterVersion.GenerateCharacterVersion(global::Config.ROOM_VERSION);
}
