namespace NetWork;

/// <summary>The names of the database's tables.</summary>
public static class Tables
{
    public const string Users = "users";
    public const string SystemConfig = "systemConfig";
    public const string Events = "events";
    public const string RatingComplex = "ratingComplex";
    public const string BattleHeader = "battleArhiveHeader";
    public const string BattleData = "battleArhiveData";
    public const string BattleCounter = "battleArhiveCounter";
    public const string ClansRating = "clansRating";
    public const string ClansUsers = "clansUsers";
    public const string ClansTop = "clansTop";
    public const string InboxConfig = "inboxConfig";
    public const string InboxMessages = "inboxMessages";
    public const string InboxTemplate = "inboxTemplate";
    public const string ComputerBuild = "computerbuild";
    public const string PushNotifications = "PushNotif";
    public const string PlayerObjects = "PlayerObjects";

    /// <summary>The configuration has a table for each room version.</summary>
    public static readonly string Config = "config" + CharacterVersion.GenerateCharacterVersion(global::Config.ROOM_VERSION);
}
