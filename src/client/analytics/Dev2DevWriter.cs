using JXAnalitics;

public sealed partial class Dev2DevWriter : Component, IDev2DevWriter
{
    static readonly SceneSlot<Dev2DevWriter> m_Inst = new();

    // Opened before there was anybody to tell of it.
    static readonly List<string> m_NotifByOpen = [];

    IProfile? m_Prof;
    IClansManager? m_ClanManager;

    /// <summary>Null where nobody writes.</summary>
    public static IDev2DevWriter? Inst => m_Inst.Current;

    /// <summary>The player has opened a notification.</summary>
    public static void PushOpen(string pushId)
    {
        if (m_Inst.Current is { m_Prof: not null } inst)
            inst.PushOpen_w(pushId);
        else
            m_NotifByOpen.Add(pushId);
    }

    public void Init(IProfile prof, IClansManager clanManager)
    {
        Unsubscribe();
        (m_Prof, m_ClanManager) = (prof, clanManager);
        prof.pr_Card.ev_OnGotNewCard += OnGotNewCard;
        clanManager.ev_OnJoinedToClan += OnJoinedToClan;
        clanManager.ev_OnLeaveClan += OnLeaveClan;
        StringManager.GetInst().OnChangeLanguage_add(OnChangeLanguage);
        Send("App launch");
        foreach (var pushId in m_NotifByOpen)
            PushOpen_w(pushId);
        m_NotifByOpen.Clear();
    }

    protected override void OnCreated()
    {
        if (!m_Inst.TryTake(this))
            Object.Destroy();
    }

    protected override void OnDestroyed()
    {
        m_Inst.Release(this);
        Unsubscribe();
    }

    void Unsubscribe()
    {
        if (m_Prof is null || m_ClanManager is null)
            return;
        m_Prof.pr_Card.ev_OnGotNewCard -= OnGotNewCard;
        m_ClanManager.ev_OnJoinedToClan -= OnJoinedToClan;
        m_ClanManager.ev_OnLeaveClan -= OnLeaveClan;
        StringManager.GetInst().OnChangeLanguage_del(OnChangeLanguage);
    }

    void PushOpen_w(string pushId) => Send("Push open", new JX_AnaliticParam("Push_id", pushId));
    void OnGotNewCard(eCard card) => Send("Tile got", new JX_AnaliticParam("Tile_id", CardEnumConvert.ToString(card)));
    void OnJoinedToClan() => Send("Join clan");
    void OnLeaveClan(bool isKickOffFromClan) => Send(isKickOffFromClan ? "Kick off from clan" : "Leave clan");
    void OnChangeLanguage(string lang) => Send("Language change", new JX_AnaliticParam("Language", lang));

    void Send(string name, params JX_AnaliticParam[] own)
    {
        if (m_Prof is { pr_User: var user })
            JX_Analitics.Inst.LogEventStaticSelective((int)eJXAnaliticSystem.DEV_TO_DEV, name,
                [.. own, new("Level", user.pr_UserLevel.pr_Value), new("Arena", user.pr_UserArena.pr_Value)]);
    }

    static JX_AnaliticParam[] Result(string outcome, bool isManaUsed, int moves, int skippedMoves, int time, int youScore, int opponentScore) =>
    [
        new("Outcome", outcome), new("Mana_used", isManaUsed), new("Moves", RoundDown(moves, 10)), new("Skipped moves", skippedMoves),
        new("Time", RoundDown(time, 10)), new("Score", $"{youScore}_{opponentScore}"),
    ];

    static int RoundDown(int value, int step) => value / step * step;
}
