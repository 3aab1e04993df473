namespace NetWork;

/// <summary>The result of saving an object on a server.</summary>
public enum eDataObjectSaveState_server
{
    SUCCESS = 0,
    /// <summary>The stored object has changed since it was loaded.</summary>
    FAIL_OPTIMISTIC = 1,
    FAIL = 2,
}

public delegate void dOnSaveComplete(bool isSuccess);

public delegate void dOnSaveComplete_server(eDataObjectSaveState_server state);
