namespace ProfConfig;

public interface IUserConf
{
    int pr_MaxLevel { get; }
    IConcreteUserLevel GetUserLevel(int level);
    int pr_DefaultGold { get; }
    int pr_DefaultCrystal { get; }
    int pr_RewardForFriend { get; }
    string pr_TelegramChatUrl { get; }
    string pr_FriendInviteDeepLinkUrl { get; }
    string pr_PlayStoreUrl { get; }
    string pr_DiscordUrl { get; }
    string pr_NotifSendUrl { get; }
    string pr_NotifCancelUrl { get; }
    bool pr_IsFaceBookEnabled { get; }
    bool pr_IsDeltaDNAActive { get; }
    bool pr_IsAppodealActive { get; }
    bool pr_SnowInMainMenu { get; }
    int pr_SocialUnlockLevel { get; }
    IAchievementsConf pr_Achievements { get; }
    ISupportConf pr_Support { get; }
}

public interface IConcreteUserLevel
{
    int pr_Level { get; }

    /// <summary>What a player of this level must collect to reach the next.</summary>
    int pr_Xp { get; }
}

public interface IAchievementsConf
{
    string GetAchievementID(eAchievements achievement);
}

public interface ISupportConf
{
    string pr_Privacy { get; }
    string pr_Terms { get; }
    string pr_Banned { get; }
}

public interface IPromoCodesConf
{
    int pr_RewardCrystals { get; }
}
