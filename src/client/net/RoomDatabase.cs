namespace NetWork;

/// <summary>Access to the backend's database for a room that runs in the game's process. Changes of the loaded objects can't be saved.</summary>
public sealed class RoomDatabase(INet net) : IRoomDatabase
{
    public void LoadOrCreateDataObject(string table, string key, Action<IDataObject> clbk) =>
        net.LoadOrCreateDataObject(table, key, false, obj => clbk(obj));

    public void LoadDataObject(string table, string key, Action<IDataObject?> clbk) =>
        net.LoadDataObject(table, key, false, (_, obj) => clbk(obj));

    public void LoadDataObjects(string table, string[] keys, Action<IDataObject?[]?> clbk) =>
        net.LoadDataObjects(table, keys, false, objects => clbk(objects));

    public void CreateDataObject(string table, string key, IDataObject dataObject, Action<IDataObject> clbk) =>
        net.CreateDataObject(table, key, dataObject, false, obj => clbk(obj));

    public void DeleteDataObject(string table, string key, Action clbk) =>
        net.DeleteDataObject(table, key, () => clbk());
}
