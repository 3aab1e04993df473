namespace Quillmark.Engine;

/// <summary>Registration of one scene singleton. What a second instance does is up to its class.</summary>
public sealed class SceneSlot<T> where T : class
{
    T? m_Current;

    public T? Current => m_Current = m_Current.OrNone();

    /// <summary>False when another one that still lives holds the slot.</summary>
    public bool TryTake(T instance)
    {
        if (Current is { } other && other != instance)
            return false;
        m_Current = instance;
        return true;
    }

    public void Release(T instance)
    {
        if (m_Current == instance)
            m_Current = null;
    }
}
