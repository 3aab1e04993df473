public interface ITVQuillerWindow_arenas
{
    /// <param name="recordId">The battle to begin with; else the latest.</param>
    void ShowArena(ITVQuillerWindow_loader loader, string recordId);

    void Dispose();
}

/// <summary>The list of one arena's battles, which grows while they come.</summary>
public sealed class TVQuillerWindow_arenas : Component, ITVQuillerWindow_arenas
{
    const string LOCK = "SHOW_TV_QUILLER";

    /// <summary>Seconds. Without an answer the player can touch the screen all the same.</summary>
    const float LONGEST_LOCK = 5;

    public TVQuillerWindowScroll m_Scroll = null!;
    public SceneObject m_LoadingBar = null!;
    public SceneObject m_EmptyText = null!;

    ITVQuillerWindow_loader? m_Loader;
    string m_RecordId = "";
    double m_LockEnd;
    int m_Replays;

    public void ShowArena(ITVQuillerWindow_loader loader, string recordId)
    {
        Dispose();
        m_Scroll.Restart();
        m_EmptyText.Active = false;
        (m_Loader, m_RecordId, m_Replays) = (loader, recordId, 0);
        if (recordId.Length == 0)
            return;
        // Nothing can be touched before the list stands where it should.
        m_LockEnd = Clock.Time + LONGEST_LOCK;
        InputLock.LockAll(LOCK, InputLock.eBackground.NONE);
    }

    public void Dispose()
    {
        m_Loader?.Dispose();
        m_Loader = null;
        Unlock();
    }

    protected override void OnCreated()
    {
        Needed.Check(m_Scroll);
        Needed.Check(m_LoadingBar);
        Needed.Check(m_EmptyText);
    }

    protected override void OnDestroyed() => Dispose();

    protected override void OnFrame()
    {
        if (m_RecordId.Length > 0 && Clock.Time >= m_LockEnd)
            Unlock();
        if (m_Loader is null)
            return;
        var records = m_Loader.pr_TryToGetBattleRecords;
        m_LoadingBar.Active = records is null;
        if (records is null)
            return;
        for (; m_Replays < records.Length; m_Replays++)
            Add(records[m_Replays]);
        if (!m_Loader.pr_IsLoadComplete)
            return;
        m_EmptyText.Active = records.Length == 0;
        if (m_RecordId.Length == 0)
            return;
        m_Scroll.ScrollToItem(m_RecordId);
        Unlock();
    }

    /// <summary>A new hour makes the loader walk on from its start.</summary>
    void Add(sBattleRecord item)
    {
        foreach (var shown in m_Scroll.Items)
            if (shown.record == item.record)
                return;
        m_Scroll.Append(item);
    }

    void Unlock()
    {
        if (m_RecordId.Length == 0)
            return;
        m_RecordId = "";
        InputLock.UnLockAll(LOCK);
    }
}
