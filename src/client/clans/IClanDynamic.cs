using Clans;

public delegate void dOnFriendlyBattleApply(uint blockId);
public delegate void dOnFriendlyBattleCancel(uint blockId);
public delegate void dOnFriendlyBattleBattleRoom(uint blockId, string battleRoomId);

/// <summary>
/// The player's own clan, as it is now. Each request calls back once, also when the clan is lost before its answer.
/// </summary>
public interface IClanDynamic : IClanInfoBase
{
    // What the player has seen, and what is new.
    IVBlock[] pr_HistoryBlocks { get; }
    IVBlock[] pr_LatestBlocks { get; }
    int pr_LatestBlockCount { get; }
    event Action? ev_OnUpdateBlocks;

    /// <summary>Changes the profile without saving it.</summary>
    void MoveLatestBlocksToHistory_profModify();

    int pr_OnlineUsersCount { get; }
    event Action? ev_OnUpdateOnlineUsersCount;
    IClanUser pr_Me { get; }

    /// <summary>He was a member before the chest's season began.</summary>
    bool pr_IsParticipateInGetChest { get; }

    bool pr_IsIAmRewardedForGettingChest { get; }

    /// <summary>The chests that were the player's and that he can't open here any more, by their season, with the steps that were filled.</summary>
    /// <param name="isOver">He has gone, or the clan has.</param>
    IEnumerable<(int Season, int Steps)> FindMissedChests(bool isOver);

    /// <summary>A message that was begun: a press beside the line or a battle must not cost it.</summary>
    string pr_Draft { get; set; }

    /// <summary>A letter that was begun.</summary>
    (string Caption, string Text) pr_LetterDraft { get; set; }

    void SendMessage(string message, Action<bool>? clbk);
    void SendChiefMessage(string caption, string message, Action<bool>? clbk);
    void PromouteUser(string userId, eClanMemberRole role, Action<bool>? clbk);
    void KickUser(string userId, Action<bool>? clbk);
    void RequestCards(eCard card, int count, Action<bool>? clbk);

    /// <param name="clbk">True only when the clan has taken the gift.</param>
    void GiftCards(string userId, eCard card, int count, Action<bool>? clbk);

    /// <summary>Cards that the player gave before his game ended without saving it; each once. The profile is not saved here.</summary>
    eCard[] TakeForgottenGifts_profModify();

    void JoinRequestResult(string userId, bool isAccepted, string acceptedUserName, Action<bool>? clbk);
    void Invite(string userId, Action<bool>? clbk);

    /// <summary>Tells the clan the player's rating, and the skulls that he has just won for its chest.</summary>
    void SyncScullsAndRating(int rating, int sculls, Action<bool>? clbk);

    void ModifyHeader(string clanDescription, eClanType clanType, ClanIcon clanIcon, int minRatingForEnter, string country, Action<bool>? clbk);
    void UpdateUserName(string userName, eAvatar avatar, Action<bool>? clbk);

    // Of the player's own challenge.
    event dOnFriendlyBattleApply? ev_OnFriendlyBattleApply;
    event dOnFriendlyBattleCancel? ev_OnFriendlyBattleCancel;
    event dOnFriendlyBattleBattleRoom? ev_OnFriendlyBattleBattleRoom;

    void SendFriendlyBattleRequest(int arena, Action<bool>? clbk);
    void SendFriendlyBattleCancel(Action<bool>? clbk);

    /// <param name="clbk">False when somebody else was faster.</param>
    void SendFriendlyBattleApply(uint blockId, Action<bool>? clbk);

    void SendFriendlyBattleBattleRoom(uint blockId, string battleRoomId, Action<bool>? clbk);

    /// <summary>The friendly battle of that message in the clan's chat has begun.</summary>
    void SendFriendlyBattleToProcess(uint blockId, Action<bool>? clbk);

    /// <summary>It is over and can be seen again.</summary>
    void SendFriendlyBattleToResult(uint blockId, string battleRecordId, Action<bool>? clbk);

    void SendFriendlyBattleIncViews(uint blockId, Action<bool>? clbk);
    void SendFriendlyBattleWatcher(uint blockId, bool isConnect, Action<bool>? clbk);

    /// <summary>Puts a recorded battle into the clan's chat. That takes a rest before the next one.</summary>
    void ShareBattle(string battleRecordId, string message, dOnBattleSharingResult? clbk);

    void SendBattleShareIncViews(uint blockId, Action<bool>? clbk);
    bool pr_IsPossibleShare { get; }

    /// <summary>Seconds.</summary>
    int pr_TimeToNextShare { get; }

    event Action<bool>? ev_OnUpdateShareState;
}
