using System.Diagnostics.CodeAnalysis;

namespace NetWork;

/// <summary>Typed access to one array inside a database object; it is stored with its top-level object.</summary>
public interface IDataArray
{
    int GetCount();

    int Get(int index, int defaultVal);
    uint Get(int index, uint defaultVal);
    float Get(int index, float defaultVal);
    double Get(int index, double defaultVal);
    string Get(int index, string defaultVal);
    bool Get(int index, bool defaultVal);
    byte[]? GetByteArray(int index);
    DateTime Get(int index, DateTime defaultVal);
    IDataObject? GetDataObj(int index);
    IDataArray? GetDataArray(int index);

    bool TryGet(int index, out int val);
    bool TryGet(int index, out uint val);
    bool TryGet(int index, out float val);
    bool TryGet(int index, out double val);
    bool TryGet(int index, out string val);
    bool TryGet(int index, out bool val);
    bool TryGet(int index, [NotNullWhen(true)] out byte[]? val);
    bool TryGet(int index, out DateTime val);
    bool TryGet(int index, [NotNullWhen(true)] out IDataObject? val);
    bool TryGet(int index, [NotNullWhen(true)] out IDataArray? val);

    int ForcedGetInt(int index);
    uint ForcedGetUInt(int index);
    float ForcedGetFloat(int index);
    double ForcedGetDouble(int index);
    string ForcedGetString(int index);
    bool ForcedGetBool(int index);
    DateTime ForcedGetDateTime(int index);
    byte[] ForcedGetByteArray(int index);
    IDataObject ForcedGetDataObjectOrReturnEmpty(int index);
    IDataArray ForcedGetDataArrayOrReturnEmpty(int index);

    void RemoveAt(int index);

    void Add(int val);
    void Add(uint val);
    void Add(float val);
    void Add(double val);
    void Add(string val);
    void Add(bool val);
    void Add(byte[] val);
    void Add(DateTime val);
    void Add(IDataObject val);
    void Add(IDataArray val);
    IDataObject AddDataObject();

    void Set(int index, int val);
    void Set(int index, uint val);
    void Set(int index, float val);
    void Set(int index, double val);
    void Set(int index, string val);
    void Set(int index, bool val);
    void Set(int index, byte[] val);
    void Set(int index, DateTime val);
    void Set(int index, IDataObject val);
    void Set(int index, IDataArray val);

    void Insert(int index, double value);
    void Insert(int index, uint value);
    void Insert(int index, long value);
    void Insert(int index, string value);
    void Insert(int index, bool value);
    void Insert(int index, byte[] value);
    void Insert(int index, IDataArray value);
    void Insert(int index, IDataObject value);
    void Insert(int index, float value);
    void Insert(int index, DateTime value);
    void Insert(int index, int value);
    IDataObject InsertDataObject(int index);
    void Clear();
}
