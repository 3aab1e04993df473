namespace Deffered;

/// <summary>The part of <see cref="DefferedCall"/> that is used by the code whose calls are delayed.</summary>
public interface IDefferedCallInternal
{
    IDefferedCall GetIIDefferedCall();

    /// <summary>True while calls must be passed to <see cref="Push"/> instead of being executed.</summary>
    bool IsLock();

    void Push(IDefferedMethod callBack);
}

/// <summary>The part of <see cref="DefferedCall"/> that is used to add and release locks.</summary>
public interface IDefferedCall
{
    void PushLocker(string id);

    /// <summary>Releases a lock and all locks that were added after it, and executes the calls that they held back.</summary>
    void PopLocker(string id);
}

/// <summary>Holds calls back while locks are active, and executes them in order when their lock is released.</summary>
public sealed class DefferedCall : IDefferedCall, IDefferedCallInternal
{
    // The active locks in the order in which they were added. New calls are held back by the last one.
    readonly List<DefferedCallContainer> m_LockersHierarchy = [];

    // Greater than 0 while delayed calls are executed, because the remaining locks must not delay them again.
    int m_ForcedUnlocks;

    public IDefferedCall IDefferedCall => this;

    public IDefferedCall GetIIDefferedCall() => this;

    public bool IsLock() => m_LockersHierarchy.Count > 0 && m_ForcedUnlocks == 0;

    public void Push(IDefferedMethod callBack)
    {
        if (m_LockersHierarchy.Count > 0)
            m_LockersHierarchy[^1].Push(callBack);
    }

    public void PushLocker(string id)
    {
        var isNew = Find(id) < 0;
        Assert.Check(isNew, $"DefferedCall: Duplicated id: {id}");
        if (isNew)
            m_LockersHierarchy.Add(new(id));
    }

    public void PopLocker(string id)
    {
        if (Find(id) is >= 0 and var first)
            Pop(first, m_LockersHierarchy.Count - first);
    }

    /// <summary>Releases a lock. Executes only the calls that were held back by this lock, and not those of later locks.</summary>
    public void PopOnlyLocker(string id)
    {
        if (Find(id) is >= 0 and var at)
            Pop(at, 1);
    }

    void Pop(int first, int count)
    {
        // The locks are removed before any call is executed, because the calls may add and release locks themselves.
        var popped = m_LockersHierarchy.GetRange(first, count);
        m_LockersHierarchy.RemoveRange(first, count);
        m_ForcedUnlocks++;
        try
        {
            foreach (var container in popped)
                container.Call();
        }
        finally
        {
            m_ForcedUnlocks--;
        }
    }

    int Find(string id) => m_LockersHierarchy.FindIndex(container => container.m_LockId == id);
}
