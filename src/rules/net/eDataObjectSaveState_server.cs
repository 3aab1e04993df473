namespace NetWork;

public enum eDataObjectSaveState_server
{
    SUCCESS = 0,
    /// <summary>The stored object changed since it was read.</summary>
    FAIL_OPTIMISTIC = 1,
    FAIL = 2,
}

public delegate void dOnSaveComplete(bool isSuccess);

public delegate void dOnSaveComplete_server(eDataObjectSaveState_server state);
