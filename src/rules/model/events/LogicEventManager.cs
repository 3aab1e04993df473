namespace GameModel;

/// <summary>The event hubs of one battle. A hub contains the events of one topic, such as cards, and is found by one of its interfaces.</summary>
public interface ILogicEventManager
{
    T GetInterface<T>() where T : class;
}

/// <summary>Access to a battle's event hubs for the code that adds them.</summary>
public interface ILogicEventManager_internal : ILogicEventManager
{
    void RegisterManager<T_internal, T_external>(T_internal evManager) where T_internal : class where T_external : class;
}

/// <summary>Stores the event hubs of one battle, which are found by their interfaces.</summary>
public sealed class LogicEventManager : ILogicEventManager_internal
{
    // There are so few entries that a linear search is faster than hashing a type.
    readonly List<(Type Type, object Hub)> m_EvManagers = [];

    object? Find(Type type)
    {
        foreach (var (known, hub) in m_EvManagers)
            if (known == type)
                return hub;
        return null;
    }

    public void RegisterManager<T_internal, T_external>(T_internal evManager) where T_internal : class where T_external : class
    {
        Assert.Check(Find(typeof(T_internal)) is null, $"LogicEventManager.PushManager: already contains {typeof(T_internal).FullName}");
        Assert.Check(Find(typeof(T_external)) is null, $"LogicEventManager.PushManager: already contains {typeof(T_external).FullName}");
        if (evManager is not T_external)
        {
            Assert.Check(false, "LogicEventManager.RegisterManager: Error convert to external");
            return;
        }
        m_EvManagers.RemoveAll(entry => entry.Type == typeof(T_internal) || entry.Type == typeof(T_external));
        m_EvManagers.Add((typeof(T_internal), evManager));
        m_EvManagers.Add((typeof(T_external), evManager));
    }

    public T GetInterface<T>() where T : class
    {
        var hub = Find(typeof(T)) as T;
        Assert.Check(hub is not null, $"LogicEventManager.GetInterface<T>: not contains {typeof(T).FullName}");
        return hub!;
    }
}
