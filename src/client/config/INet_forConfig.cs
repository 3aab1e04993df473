namespace NetWork;

/// <summary>The answer to a load: true without an object when the backend has none under the key.</summary>
public delegate void dOnLoadDataObject(bool isError_dataNoExist, IDataObject? dataObject);

/// <summary>What the configuration needs of the network client.</summary>
public interface INet_forConfig
{
    string GetConfigTableName();
    void LoadDataObject(string table, string key, bool isWritable, dOnLoadDataObject clbk);
}
