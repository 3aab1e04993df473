using NetWork;

namespace Prof;

/// <summary>Read access to a profile's data about friends in the social network. Empty, because the game never reads this data of other players. For the player on this device, see <see cref="IProfilerSocializationWrite"/>.</summary>
public interface IProfilerSocializationRead;

/// <summary>Remembers which friends in the social network already play the game, and whether the player was invited to the game's chat channel.</summary>
public interface IProfilerSocializationWrite : IProfilerSocializationRead
{
    /// <summary>True if <see cref="pr_InGameFriends"/> already contains the friends who played the game before the player logged in to the social network. He gets no reward for these friends.</summary>
    bool pr_IsFirstFriendsTaken { get; set; }

    /// <summary>Ids of the friends in the social network for whom the player gets no reward any more.</summary>
    string[] pr_InGameFriends { get; }

    void AddInGameFriend(string friend);
    void ClearInGameFriends();

    /// <summary>True if the player was already invited to the game's chat channel.</summary>
    bool pr_IsTelegramNotifShowed { get; set; }
}

/// <summary>The part of the profile with data about the player's friends in the social network.</summary>
public sealed class ProfilerSocialization() : ProfilerBase("prof_socialization"), IProfilerSocializationWrite
{
    public bool pr_IsFirstFriendsTaken
    {
        get => pr_MyDataObject.Get("is_first_friends_taken", false);
        set => pr_MyDataObject.Add("is_first_friends_taken", value);
    }

    public bool pr_IsTelegramNotifShowed
    {
        get => pr_MyDataObject.Get("telegram_notif", false);
        set => pr_MyDataObject.Add("telegram_notif", value);
    }

    public string[] pr_InGameFriends => InGameFriends.Strings();

    IDataArray InGameFriends => pr_MyDataObject.GetDataArrayOrCreate("in_game_friends");

    public void AddInGameFriend(string friend) => InGameFriends.TryAddNew(friend);
    public void ClearInGameFriends() => InGameFriends.Clear();
}
