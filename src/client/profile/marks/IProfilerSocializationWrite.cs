namespace Prof;

public interface IProfilerSocializationRead;

public interface IProfilerSocializationWrite : IProfilerSocializationRead
{
    /// <summary>The friends who already played at the first login are recorded.</summary>
    bool pr_IsFirstFriendsTaken { get; set; }

    string[] pr_InGameFriends { get; }
    void AddInGameFriend(string friend);
    void ClearInGameFriends();
    bool pr_IsTelegramNotifShowed { get; set; }
}
