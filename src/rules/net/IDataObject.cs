using System.Diagnostics.CodeAnalysis;

namespace NetWork;

/// <summary>
/// Typed access to one object of the database. Reads never fail: they give the default, a neutral value or null,
/// and the forced ones report what is missing.
/// </summary>
public interface IDataObject
{
    string? pr_TableName { get; }
    string? pr_ObjectName { get; }

    /// <summary>A view of the same object whose reads ask the overlay first.</summary>
    IDataObject ApplyDataObjectModifier(IDataObjectModifier? dataObjectModifier);

    string[] GetAllKeys();
    int GetKeysCount();

    int Get(string key, int defaultVal);
    uint Get(string key, uint defaultVal);
    long Get(string key, long defaultVal);
    float Get(string key, float defaultVal);
    double Get(string key, double defaultVal);
    string Get(string key, string defaultVal);
    bool Get(string key, bool defaultVal);
    byte[]? GetByteArray(string key);
    DateTime Get(string key, DateTime defaultVal);
    IDataObject? GetDataObj(string key);
    IDataArray? GetDataArray(string key);
    IDataObject GetDataObjOrCreate(string key);
    IDataArray GetDataArrayOrCreate(string key);
    IDataArray CreateDataArray(string key);

    bool TryGet(string key, out int val);
    bool TryGet(string key, out uint val);
    bool TryGet(string key, out long val);
    bool TryGet(string key, out float val);
    bool TryGet(string key, out double val);
    bool TryGet(string key, out string val);
    bool TryGet(string key, out bool val);
    bool TryGet(string key, out DateTime val);
    bool TryGet(string key, [NotNullWhen(true)] out byte[]? val);
    bool TryGet(string key, [NotNullWhen(true)] out IDataObject? val);
    bool TryGet(string key, [NotNullWhen(true)] out IDataArray? val);

    int ForcedGetInt(string key);
    uint ForcedGetUInt(string key);
    long ForcedGetLong(string key);
    float ForcedGetFloat(string key);
    double ForcedGetDouble(string key);
    string ForcedGetString(string key);
    bool ForcedGetBool(string key);
    DateTime ForcedGetDateTime(string key);
    byte[] ForcedGetByteArray(string key);
    IDataObject ForcedGetDataObjectOrReturnEmpty(string key);
    IDataArray ForcedGetDataArrayOrReturnEmpty(string key);

    bool IsKeyExist(string key);
    string ToString();
    void Remove(string key);

    void Add(string key, int val);
    void Add(string key, uint val);
    void Add(string key, long val);
    void Add(string key, float val);
    void Add(string key, double val);
    void Add(string key, string val);
    void Add(string key, bool val);
    void Add(string key, byte[] val);
    void Add(string key, DateTime val);
    void Add(string key, IDataObject val);
    void Add(string key, IDataArray val);

    void Clear();
    void Save(dOnSaveComplete? successCallback, bool isEnableErrorCatching);
    void Save_server(dOnSaveComplete_server? successCallback);
}
