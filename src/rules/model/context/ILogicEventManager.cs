namespace GameModel;

/// <summary>The event hubs of one model, found by the interface through which one wants to use them.</summary>
public interface ILogicEventManager
{
    T GetInterface<T>() where T : class;
}

public interface ILogicEventManager_internal : ILogicEventManager
{
    void RegisterManager<T_internal, T_external>(T_internal evManager) where T_internal : class where T_external : class;
}
