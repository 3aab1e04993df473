using Clans;

public interface IClanChatHeader_data
{
    bool pr_IsClanExists { get; }
    string pr_ClanName { get; }
    ClanIcon pr_ClanImg { get; }
    int pr_Trophies { get; }
    int pr_UsersOnline { get; }
    int pr_AllUsersCount { get; }
    event Action? ev_OnUpdateData;
}

/// <summary>What the chat's header tells of the clan; nothing without one.</summary>
public sealed class ClanChatHeader_data : Component, IClanChatHeader_data
{
    readonly Subscriptions m_Subscriptions = new();

    public event Action? ev_OnUpdateData;

    public bool pr_IsClanExists => Clan is not null;
    public string pr_ClanName => Clan?.pr_Header.pr_ClanName ?? "";
    public ClanIcon pr_ClanImg => Clan?.pr_Header.pr_ClanIcon ?? new();
    public int pr_Trophies => Clan?.pr_Header.pr_ClanRating ?? 0;
    public int pr_UsersOnline => Clan?.pr_OnlineUsersCount ?? 0;
    public int pr_AllUsersCount => Clan?.pr_Header.pr_MembersCount ?? 0;

    static IClanDynamic? Clan => ClansManager.Inst.pr_ClanDynamic;

    protected override void OnCreated()
    {
        ClansManager.Inst.ev_OnJoinedToClan += OnJoinedToClan;
        if (pr_IsClanExists)
            OnJoinedToClan();
    }

    protected override void OnDestroyed()
    {
        ClansManager.Inst.ev_OnJoinedToClan -= OnJoinedToClan;
        m_Subscriptions.Clear();
    }

    void OnJoinedToClan()
    {
        m_Subscriptions.Clear();
        var clan = Clan!;
        m_Subscriptions.Add(() => clan.ev_OnUpdateHeader += OnUpdateData, () => clan.ev_OnUpdateHeader -= OnUpdateData);
        m_Subscriptions.Add(() => clan.ev_OnUpdateOnlineUsersCount += OnUpdateData, () => clan.ev_OnUpdateOnlineUsersCount -= OnUpdateData);
        OnUpdateData();
    }

    void OnUpdateData() => ev_OnUpdateData?.Invoke();
}
