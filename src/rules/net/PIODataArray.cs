using Quillmark.Documents;
using System.Diagnostics.CodeAnalysis;

namespace NetWork;

/// <summary>Typed access to an array in an object of the database. It is stored together with that object.</summary>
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

/// <summary>A typed view of an array inside a stored document.</summary>
public class PIODataArray : IDataArray
{
    readonly DocumentArray m_SelfObj;

    /// <summary>Set if other players may have written to this array.</summary>
    public UntrustedRow? m_UntrustedRow;

    public PIODataArray(DocumentArray selfObj) => m_SelfObj = selfObj;
    public PIODataArray() : this(new DocumentArray()) { }

    internal static PIODataArray PartOf(DocumentArray part, UntrustedRow? untrustedRow) => part.PartView ??= new PIODataArray(part) { m_UntrustedRow = untrustedRow };

    public DocumentArray GetSelfObj() => m_SelfObj;
    public virtual int GetCount() => m_UntrustedRow is null ? m_SelfObj.Count : Math.Min(m_SelfObj.Count, UntrustedRow.MAX_LIST_LENGTH);

    DocumentValue Stored(int index) => m_UntrustedRow is null ? m_SelfObj.At(index) : m_UntrustedRow.Clean("", m_SelfObj.At(index));

    void OnMissing(int index, string type, string method = "")
    {
        if (m_UntrustedRow is null)
            Assert.Check(false, $"IDataArray.ForcedGet{type}{method} Incorrect read {type}, index: {index}");
        else
            m_UntrustedRow.Report(type);
    }

    bool TryRead<T>(PlainType<T> type, int index, out T val)
    {
        if (type.Read(Stored(index), out val))
            return true;
        val = type.Neutral();
        return false;
    }

    T Read<T>(PlainType<T> type, int index, T defaultVal) => TryRead(type, index, out var val) ? val : defaultVal;

    T ForcedRead<T>(PlainType<T> type, int index)
    {
        if (!TryRead(type, index, out var val))
            OnMissing(index, type.Name);
        return val;
    }

    public virtual int Get(int index, int defaultVal) => Read(PlainType.Int, index, defaultVal);
    public virtual uint Get(int index, uint defaultVal) => Read(PlainType.UInt, index, defaultVal);
    public virtual float Get(int index, float defaultVal) => Read(PlainType.Float, index, defaultVal);
    public virtual double Get(int index, double defaultVal) => Read(PlainType.Double, index, defaultVal);
    public virtual string Get(int index, string defaultVal) => Read(PlainType.String, index, defaultVal);
    public virtual bool Get(int index, bool defaultVal) => Read(PlainType.Bool, index, defaultVal);
    public virtual DateTime Get(int index, DateTime defaultVal) => Read(PlainType.DateTime, index, defaultVal);

    public virtual bool TryGet(int index, out int val) => TryRead(PlainType.Int, index, out val);
    public virtual bool TryGet(int index, out uint val) => TryRead(PlainType.UInt, index, out val);
    public virtual bool TryGet(int index, out float val) => TryRead(PlainType.Float, index, out val);
    public virtual bool TryGet(int index, out double val) => TryRead(PlainType.Double, index, out val);
    public virtual bool TryGet(int index, out string val) => TryRead(PlainType.String, index, out val);
    public virtual bool TryGet(int index, out bool val) => TryRead(PlainType.Bool, index, out val);
    public virtual bool TryGet(int index, out DateTime val) => TryRead(PlainType.DateTime, index, out val);

    public virtual int ForcedGetInt(int index) => ForcedRead(PlainType.Int, index);
    public virtual uint ForcedGetUInt(int index) => ForcedRead(PlainType.UInt, index);
    public virtual float ForcedGetFloat(int index) => ForcedRead(PlainType.Float, index);
    public virtual double ForcedGetDouble(int index) => ForcedRead(PlainType.Double, index);
    public virtual string ForcedGetString(int index) => ForcedRead(PlainType.String, index);
    public virtual bool ForcedGetBool(int index) => ForcedRead(PlainType.Bool, index);
    public virtual DateTime ForcedGetDateTime(int index) => ForcedRead(PlainType.DateTime, index);

    public virtual byte[]? GetByteArray(int index) => m_SelfObj.At(index).TryGet(out byte[] val) ? val : null;
    public virtual bool TryGet(int index, [NotNullWhen(true)] out byte[]? val) => (val = GetByteArray(index)) is not null;

    public virtual byte[] ForcedGetByteArray(int index)
    {
        if (!m_SelfObj.At(index).TryGet(out byte[] val))
            OnMissing(index, "ByteArray");
        return val;
    }

    public virtual IDataObject? GetDataObj(int index) => m_SelfObj.At(index).Object is { } part ? PIODataObject.PartOf(part, m_UntrustedRow) : null;
    public virtual IDataArray? GetDataArray(int index) => m_SelfObj.At(index).Array is { } part ? PartOf(part, m_UntrustedRow) : null;
    public virtual bool TryGet(int index, [NotNullWhen(true)] out IDataObject? val) => (val = GetDataObj(index)) is not null;
    public virtual bool TryGet(int index, [NotNullWhen(true)] out IDataArray? val) => (val = GetDataArray(index)) is not null;

    /// <summary>Returns an empty object if there is none at this index. Only an index out of range is reported as an error.</summary>
    public virtual IDataObject ForcedGetDataObjectOrReturnEmpty(int index)
    {
        if ((uint)index >= (uint)m_SelfObj.Count)
            OnMissing(index, "DataObject", "OrReturnEmpty");
        return GetDataObj(index) ?? new PIODataObject { m_UntrustedRow = m_UntrustedRow };
    }

    public virtual IDataArray ForcedGetDataArrayOrReturnEmpty(int index)
    {
        if ((uint)index >= (uint)m_SelfObj.Count)
            OnMissing(index, "DataArray", "OrReturnEmpty");
        return GetDataArray(index) ?? new PIODataArray { m_UntrustedRow = m_UntrustedRow };
    }

    public virtual void RemoveAt(int index) => m_SelfObj.RemoveAt(index);
    public virtual void Clear() => m_SelfObj.Clear();

    void Replace(int index, DocumentValue val)
    {
        if ((uint)index < (uint)m_SelfObj.Count)
            m_SelfObj[index] = val;
    }

    static DocumentValue Inner(IDataObject val) => ((PIODataObject)val).GetSelfObj();
    static DocumentValue Inner(IDataArray val) => ((PIODataArray)val).m_SelfObj;

    public virtual void Add(int val) => m_SelfObj.Add(val);
    public virtual void Add(uint val) => m_SelfObj.Add(val);
    public virtual void Add(float val) => m_SelfObj.Add(val);
    public virtual void Add(double val) => m_SelfObj.Add(val);
    public virtual void Add(string val) => m_SelfObj.Add(val);
    public virtual void Add(bool val) => m_SelfObj.Add(val);
    public virtual void Add(byte[] val) => m_SelfObj.Add(val);
    public virtual void Add(DateTime val) => m_SelfObj.Add(val);
    public virtual void Add(IDataObject val) => m_SelfObj.Add(Inner(val));
    public virtual void Add(IDataArray val) => m_SelfObj.Add(Inner(val));

    public virtual void Set(int index, int val) => Replace(index, val);
    public virtual void Set(int index, uint val) => Replace(index, val);
    public virtual void Set(int index, float val) => Replace(index, val);
    public virtual void Set(int index, double val) => Replace(index, val);
    public virtual void Set(int index, string val) => Replace(index, val);
    public virtual void Set(int index, bool val) => Replace(index, val);
    public virtual void Set(int index, byte[] val) => Replace(index, val);
    public virtual void Set(int index, DateTime val) => Replace(index, val);
    public virtual void Set(int index, IDataObject val) => Replace(index, Inner(val));
    public virtual void Set(int index, IDataArray val) => Replace(index, Inner(val));

    public virtual void Insert(int index, int value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, uint value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, long value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, float value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, double value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, string value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, bool value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, byte[] value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, DateTime value) => m_SelfObj.Insert(index, value);
    public virtual void Insert(int index, IDataObject value) => m_SelfObj.Insert(index, Inner(value));
    public virtual void Insert(int index, IDataArray value) => m_SelfObj.Insert(index, Inner(value));

    public virtual IDataObject AddDataObject() => InsertDataObject(m_SelfObj.Count);

    public virtual IDataObject InsertDataObject(int index)
    {
        var part = new DocumentObject();
        m_SelfObj.Insert(index, part);
        return PIODataObject.PartOf(part, m_UntrustedRow);
    }
}
