namespace NetWork;

/// <summary>Where a room runs. The game's own process and a server each have theirs.</summary>
public interface IRoomRuntime
{
    /// <summary>The user who takes part from this very process; null on a server.</summary>
    string? pr_UserId { get; }

    /// <summary>Runs the callback once after so many milliseconds, never inside this call.</summary>
    ITimer ScheduleCallback(Action callback, int dueTime);

    /// <summary>Hands on what the user of this process has sent, now or a frame later.</summary>
    void Deliver(Action delivery);

    IRoomDatabase pr_Database { get; }
}

/// <summary>The database as a room uses it. Failures are the database's own matter: it answers once, or never.</summary>
public interface IRoomDatabase
{
    void LoadOrCreateDataObject(string table, string key, Action<IDataObject> clbk);
    /// <summary>Null when there is no such object.</summary>
    void LoadDataObject(string table, string key, Action<IDataObject?> clbk);
    void LoadDataObjects(string table, string[] keys, Action<IDataObject?[]?> clbk);
    void CreateDataObject(string table, string key, IDataObject dataObject, Action<IDataObject> clbk);
    void DeleteDataObject(string table, string key, Action clbk);
}
