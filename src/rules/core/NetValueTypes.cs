// Classes for the values of messages and arrays, one for each type.

public sealed class NetValueInt : NetValue
{
    public NetValueInt() : this(default(int)) { }
    public NetValueInt(int val) : base(val) { }
    public NetValueInt(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.INT, data, offset, out readBytes) { }

    public int m_Val => ToInt();
}

public sealed class NetValueUInt : NetValue
{
    public NetValueUInt() : this(default(uint)) { }
    public NetValueUInt(uint val) : base(val) { }
    public NetValueUInt(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.UINT, data, offset, out readBytes) { }

    public uint m_Val => ToUInt();
}

public sealed class NetValueLong : NetValue
{
    public NetValueLong() : this(default(long)) { }
    public NetValueLong(long val) : base(val) { }
    public NetValueLong(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.LONG, data, offset, out readBytes) { }

    public long m_Val => ToLong();
}

public sealed class NetValueULong : NetValue
{
    public NetValueULong() : this(default(ulong)) { }
    public NetValueULong(ulong val) : base(val) { }
    public NetValueULong(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.ULONG, data, offset, out readBytes) { }

    public ulong m_Val => ToULong();
}

public sealed class NetValueFloat : NetValue
{
    public NetValueFloat() : this(default(float)) { }
    public NetValueFloat(float val) : base(val) { }
    public NetValueFloat(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.FLOAT, data, offset, out readBytes) { }

    public float m_Val => ToFloat();
}

public sealed class NetValueDouble : NetValue
{
    public NetValueDouble() : this(default(double)) { }
    public NetValueDouble(double val) : base(val) { }
    public NetValueDouble(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.DOUBLE, data, offset, out readBytes) { }

    public double m_Val => ToDouble();
}

public sealed class NetValueString : NetValue
{
    public NetValueString() : this(default(string?)) { }
    public NetValueString(string? val) : base(val) { }
    public NetValueString(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.STRING, data, offset, out readBytes) { }

    public string? m_Val => (string?)m_Entry.Object;
}

public sealed class NetValueBool : NetValue
{
    public NetValueBool() : this(default(bool)) { }
    public NetValueBool(bool val) : base(val) { }
    public NetValueBool(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.BOOL, data, offset, out readBytes) { }

    public bool m_Val => ToBool();
}

public sealed class NetValueByte : NetValue
{
    public NetValueByte() : this(default(byte)) { }
    public NetValueByte(byte val) : base(val) { }
    public NetValueByte(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.BYTE, data, offset, out readBytes) { }

    public byte m_Val => ToByte();
}

public sealed class NetValueNetMessage : NetValue
{
    public NetValueNetMessage() : this(default(NetMessage?)) { }
    public NetValueNetMessage(NetMessage? val) : base(val) { }
    public NetValueNetMessage(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.NET_MESSAGE, data, offset, out readBytes) { }

    public NetMessage? m_Val => ToNetMessage();
}

public sealed class NetValueNetArray : NetValue
{
    public NetValueNetArray() : this(default(NetArray?)) { }
    public NetValueNetArray(NetArray? val) : base(val) { }
    public NetValueNetArray(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.NET_ARRAY, data, offset, out readBytes) { }

    public NetArray? m_Val => ToNetArray();
}

public sealed class NetValueEnum : NetValue
{
    public NetValueEnum() : this(default(int)) { }
    public NetValueEnum(int val) : base(NetEntry.OfEnum(val)) { }
    public NetValueEnum(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.ENUM, data, offset, out readBytes) { }

    public int m_Val => ToEnumInt();
}

public sealed class NetValueByteArray : NetValue
{
    public NetValueByteArray() : this(default(byte[]?)) { }
    public NetValueByteArray(byte[]? val) : base(val) { }
    public NetValueByteArray(byte[] data, int offset, out int readBytes)
        : base(eNetValueType.BYTE_ARRAY, data, offset, out readBytes) { }

    public byte[]? m_Val => ToByteArray();
}
