using NetWork;

namespace InboxMessages;

/// <summary>Reads an object of an inbox message that is stored in the database.</summary>
public sealed class StoredFields(IDataObject dataObject) : IFields
{
    const string LINE_BREAK = "[endl]";

    public string? FindText(string key) => dataObject.IsKeyExist(key) ? dataObject.ForcedGetString(key) : null;
    public int? FindInt(string key) => dataObject.IsKeyExist(key) ? dataObject.ForcedGetInt(key) : null;
    public float? FindFloat(string key) => dataObject.IsKeyExist(key) ? dataObject.ForcedGetFloat(key) : null;
    public bool? FindBool(string key) => dataObject.IsKeyExist(key) ? dataObject.ForcedGetBool(key) : null;
    public IFields? FindObject(string key) => dataObject.IsKeyExist(key) ? new StoredFields(dataObject.ForcedGetDataObjectOrReturnEmpty(key)) : null;
    public string GetText(string key) => dataObject.ForcedGetString(key);
    public bool GetBool(string key) => dataObject.ForcedGetBool(key);

    public IEnumerable<(string Key, IFields Fields)> GetObjects(string key, string unknown)
    {
        var parent = dataObject.ForcedGetDataObjectOrReturnEmpty(key);
        return parent.GetAllKeys().Select(child => (child, (IFields)new StoredFields(parent.ForcedGetDataObjectOrReturnEmpty(child))));
    }

    public IEnumerable<IFields> GetList(string key, string unknown)
    {
        var list = dataObject.ForcedGetDataArrayOrReturnEmpty(key);
        return Enumerable.Range(0, list.GetCount()).Select(i => new StoredFields(list.ForcedGetDataObjectOrReturnEmpty(i)));
    }

    public IEnumerable<(string Key, string Text)> GetTexts(string unknown) =>
        dataObject.GetAllKeys().Select(key => (key, dataObject.ForcedGetString(key).Replace(LINE_BREAK, "\n")));
}
