using Clans;
using NetWork;

namespace Prof;

public interface IProfilerClansRead
{
    /// <summary>Null without a clan.</summary>
    IClanHeader? pr_MyClan { get; }

    /// <summary>The newest block of the chat that was seen.</summary>
    uint pr_LastBlockIndex { get; }

    bool IsTakeClanChestReward(int season);
    event Action? ev_OnTakeClanChestReward;
    DateTime pr_LastCardRequestTime { get; }
}

public interface IProfileClansTakeDonatedCards
{
    /// <summary>How many of the cards given in this block of the chat are new to the player.</summary>
    int TryToTakeCards(uint blockId, int cardsCount);
}

/// <summary>A mark that never moves back; -1 before the first message.</summary>
public interface IProfileReadMark
{
    int pr_LastReadedId { get; }
    void MarkAsLastReadedId(int id);
}

public interface IProfileClanChatAlerts : IProfileReadMark;

public interface IProfileInboxAlerts : IProfileReadMark;

public interface IProfilerClansWrite : IProfilerClansRead
{
    void SetOrUpdateClan(IClanHeader header);
    void SetLastBlockIndex(uint index);
    void RemoveClan();

    /// <summary>False for a clan that the player has paid for before.</summary>
    bool TryMarkAsPaid(string clanId);

    /// <summary>The newest gift to a member that was booked here.</summary>
    uint pr_LastGiftIndex { get; set; }

    /// <summary>The clan that has not answered yet.</summary>
    string pr_WaitJoinRequestToClan { get; set; }

    /// <summary>One that is silent for a day may be asked again.</summary>
    bool IsWaitingFor(string clanId);

    int GenerateInboxId();
    IInbox[] GetInboxes(IInboxFactory factory);
    void AddInbox(IInbox inbox);
    void RemoveInbox(int id);

    /// <summary>The newest notice that was seen.</summary>
    int pr_InboxLatestIndex { get; set; }

    void TakeClanChestReward(int season);
    new DateTime pr_LastCardRequestTime { get; set; }
    DateTime IProfilerClansRead.pr_LastCardRequestTime => pr_LastCardRequestTime;

    /// <summary>Seconds until the player may ask his clan for another card.</summary>
    int GetCardRequestWait(int wait_sec);

    void IncDonateCard();
    int pr_TodayDonatedCards { get; }

    /// <summary>The sale on which the player last asked for an epic card; the smallest number before.</summary>
    int pr_LastRequestedEpicSunday { get; set; }

    IProfileClansTakeDonatedCards pr_DonatedCards { get; }
    IProfileClanChatAlerts pr_ChatAlerts { get; }
    IProfileInboxAlerts pr_InboxAlerts { get; }
}
