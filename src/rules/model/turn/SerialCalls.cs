namespace GameModel;

/// <summary>
/// Lets the cards or the special cells on the field act one after the other. When one has nothing left to do, the next one starts
/// in the same iteration. The objects of the player whose turn it is come first.
/// </summary>
public abstract class SerialCalls<T> where T : class
{
    readonly Func<T, eTurnCommandResult> m_Strategy;
    readonly ITurnContext m_TurnContext;
    readonly IModelContext_forCommands m_ModelContext;
    // Usually contains only about a dozen objects, for which a linear search is faster than hashing.
    readonly List<T> m_Worked = [];
    readonly List<T> m_Queue = [];
    int m_Next;

    protected SerialCalls(Func<T, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    {
        m_Strategy = strategy;
        m_TurnContext = turnContext;
        m_ModelContext = modelContext;
        PushNewToQueue();
    }

    protected abstract T[] GetAll(IField_forCommands field);
    protected abstract ePlayer GetPlayer(T obj);
    /// <summary>Urgent objects act before the other objects of their player. Among themselves, they act in the reverse of the usual order.</summary>
    protected virtual bool IsUrgent(T obj) => false;

    public eTurnCommandResult Call()
    {
        do
        {
            for (; m_Next < m_Queue.Count; m_Next++)
            {
                if (!m_Worked.Contains(m_Queue[m_Next]))
                    m_Worked.Add(m_Queue[m_Next]);
                if (m_Strategy(m_Queue[m_Next]) == eTurnCommandResult.SOME_WORK)
                    return eTurnCommandResult.SOME_WORK;
            }
            PushNewToQueue();
        }
        while (m_Next < m_Queue.Count);
        return eTurnCommandResult.DO_NOTHING;
    }

    /// <summary>Starts a new pass over everything that is on the field now.</summary>
    public void Restart()
    {
        m_Worked.Clear();
        m_Queue.Clear();
        m_Next = 0;
        PushNewToQueue();
    }

    void PushNewToQueue()
    {
        var all = GetAll(m_ModelContext.GetFieldWrite());
        var player = m_TurnContext.GetCurTurnPlayer();
        PushOf(player, all);
        PushOf(Player.GetOpponent(player), all);
    }

    void PushOf(ePlayer player, T[] all)
    {
        for (var i = all.Length - 1; i >= 0; i--)
        {
            if (IsWaiting(player, all[i]) && IsUrgent(all[i]))
                m_Queue.Add(all[i]);
        }
        foreach (var obj in all)
        {
            if (IsWaiting(player, obj) && !IsUrgent(obj))
                m_Queue.Add(obj);
        }
    }

    bool IsWaiting(ePlayer player, T obj) => GetPlayer(obj) == player && !m_Worked.Contains(obj);
}
