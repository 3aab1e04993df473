using Game;

namespace GameModel;

/// <summary>
/// Objects of the field that act one after the other: the one at the head of the queue until it has nothing left to do,
/// then the next, still in the same iteration. The turn player's objects come first.
/// </summary>
public abstract class SerialCalls<T> where T : class
{
    readonly Func<T, eTurnCommandResult> m_Strategy;
    readonly ITurnContext m_TurnContext;
    readonly IModelContext_forCommands m_ModelContext;
    readonly HashSet<T> m_Worked = [];
    readonly Queue<T> m_Queue = new();

    protected SerialCalls(Func<T, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    {
        m_Strategy = strategy;
        m_TurnContext = turnContext;
        m_ModelContext = modelContext;
        PushNewToQueue();
    }

    protected abstract T[] GetAll(IField_forCommands field);
    protected abstract ePlayer GetPlayer(T obj);
    /// <summary>Such objects act before the others of their player, the last one first.</summary>
    protected virtual bool IsUrgent(T obj) => false;

    public eTurnCommandResult Call()
    {
        do
        {
            while (m_Queue.TryPeek(out var obj))
            {
                m_Worked.Add(obj);
                if (m_Strategy(obj) == eTurnCommandResult.SOME_WORK)
                    return eTurnCommandResult.SOME_WORK;
                m_Queue.Dequeue();
            }
            PushNewToQueue();
        }
        while (m_Queue.Count > 0);
        return eTurnCommandResult.DO_NOTHING;
    }

    /// <summary>Starts a new pass over everything that is on the field now.</summary>
    public void Restart()
    {
        m_Worked.Clear();
        m_Queue.Clear();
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
            if (IsUrgent(all[i]))
                TryToPush(player, all[i]);
        }
        foreach (var obj in all)
        {
            if (!IsUrgent(obj))
                TryToPush(player, obj);
        }
    }

    void TryToPush(ePlayer player, T obj)
    {
        if (GetPlayer(obj) == player && !m_Worked.Contains(obj))
            m_Queue.Enqueue(obj);
    }
}
