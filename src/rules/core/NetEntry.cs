using System.Globalization;

/// <summary>One typed value as messages and arrays keep it, with all its conversions.</summary>
struct NetEntry
{
    /// <summary>What a reader gets in place of a missing value: every conversion is neutral.</summary>
    public static readonly NetEntry Missing = new() { Type = (eNetValueType)(-1) };

    /// <summary>The text, message, array or bytes, or the value object once somebody has asked for it.</summary>
    public object? Object;

    /// <summary>A number, widened as its type says; floats by their bits.</summary>
    public long Bits;

    public eNetValueType Type;

    /// <summary>The key's number, in messages only.</summary>
    public int Key;

    NetEntry(eNetValueType type, long bits, object? payload = null)
    {
        Type = type;
        Bits = bits;
        Object = payload;
    }

    public static implicit operator NetEntry(int val) => new(eNetValueType.INT, val);
    public static implicit operator NetEntry(uint val) => new(eNetValueType.UINT, val);
    public static implicit operator NetEntry(long val) => new(eNetValueType.LONG, val);
    public static implicit operator NetEntry(ulong val) => new(eNetValueType.ULONG, (long)val);
    public static implicit operator NetEntry(float val) => new(eNetValueType.FLOAT, BitConverter.SingleToUInt32Bits(val));
    public static implicit operator NetEntry(double val) => new(eNetValueType.DOUBLE, BitConverter.DoubleToInt64Bits(val));
    public static implicit operator NetEntry(bool val) => new(eNetValueType.BOOL, val ? 1 : 0);
    public static implicit operator NetEntry(byte val) => new(eNetValueType.BYTE, val);
    public static implicit operator NetEntry(string? val) => new(eNetValueType.STRING, 0, val);
    public static implicit operator NetEntry(byte[]? val) => new(eNetValueType.BYTE_ARRAY, 0, val);
    public static implicit operator NetEntry(NetMessage? val) => new(eNetValueType.NET_MESSAGE, 0, val);
    public static implicit operator NetEntry(NetArray? val) => new(eNetValueType.NET_ARRAY, 0, val);
    public static implicit operator NetEntry(NetValue? val) => val is null ? Missing : val.m_Entry with { Object = val };

    public static NetEntry OfEnum(int val) => new(eNetValueType.ENUM, val);

    public readonly object? Payload => Object is NetValue value ? value.m_Entry.Object : Object;

    /// <summary>The value object, always the same one; null where null was stored.</summary>
    public NetValue? ToValue()
    {
        if (Type == Missing.Type)
            return null;
        if (Object is not NetValue value)
            Object = value = NetValue.Create(this);
        return value;
    }

    /// <summary>A value of its own that shares what it refers to.</summary>
    public readonly NetEntry Clone() => Type == Missing.Type
        ? throw new InvalidOperationException("A null value cannot be cloned.")
        : this with { Object = Payload };

    /// <summary>Reports a value of another type.</summary>
    public readonly bool Is(eNetValueType expected)
    {
        if (Type == expected)
            return true;
        Assert.Check(false, $"Incorrect type. TryGet {expected} from {Type}");
        return false;
    }

    readonly float Float => BitConverter.UInt32BitsToSingle((uint)Bits);
    readonly double Double => BitConverter.Int64BitsToDouble(Bits);
    readonly string? Text => Payload as string;

    public readonly int ToInt() => Type switch
    {
        eNetValueType.FLOAT => (int)Float,
        eNetValueType.DOUBLE => (int)Double,
        eNetValueType.STRING => int.TryParse(Text, CultureInfo.InvariantCulture, out var val) ? val : 0,
        _ => (int)Bits,
    };

    public readonly uint ToUInt() => Type switch
    {
        eNetValueType.FLOAT => (uint)Float,
        eNetValueType.DOUBLE => (uint)Double,
        eNetValueType.STRING => uint.TryParse(Text, CultureInfo.InvariantCulture, out var val) ? val : 0,
        _ => (uint)Bits,
    };

    public readonly long ToLong() => Type switch
    {
        eNetValueType.FLOAT => (long)Float,
        eNetValueType.DOUBLE => (long)Double,
        eNetValueType.STRING => long.TryParse(Text, CultureInfo.InvariantCulture, out var val) ? val : 0,
        _ => Bits,
    };

    public readonly ulong ToULong() => Type switch
    {
        eNetValueType.FLOAT => (ulong)Float,
        eNetValueType.DOUBLE => (ulong)Double,
        eNetValueType.STRING => ulong.TryParse(Text, CultureInfo.InvariantCulture, out var val) ? val : 0,
        _ => (ulong)Bits,
    };

    public readonly float ToFloat() => Type switch
    {
        eNetValueType.FLOAT => Float,
        eNetValueType.DOUBLE => (float)Double,
        eNetValueType.STRING => float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var val)
            && float.IsFinite(val) ? val : 0,
        eNetValueType.ULONG => (float)(double)(ulong)Bits,
        _ => Bits,
    };

    public readonly double ToDouble() => Type switch
    {
        eNetValueType.FLOAT => Float,
        eNetValueType.DOUBLE => Double,
        eNetValueType.STRING => double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var val)
            && double.IsFinite(val) ? val : 0,
        eNetValueType.ULONG => (ulong)Bits,
        _ => Bits,
    };

    public readonly bool ToBool() => Type switch
    {
        eNetValueType.FLOAT => Float != 0,
        eNetValueType.DOUBLE => Double != 0,
        eNetValueType.STRING => bool.TryParse(Text, out var val) && val,
        _ => Bits != 0,
    };

    public readonly byte ToByte() => Type switch
    {
        eNetValueType.FLOAT => (byte)Float,
        eNetValueType.DOUBLE => (byte)Double,
        eNetValueType.STRING => byte.TryParse(Text, CultureInfo.InvariantCulture, out var val) ? val : (byte)0,
        _ => (byte)Bits,
    };

    /// <summary>Numbers with fraction in the way of the device's language.</summary>
    public override readonly string ToString() => Type switch
    {
        eNetValueType.FLOAT => Float.ToString("G7"),
        eNetValueType.DOUBLE => Double.ToString("G15"),
        eNetValueType.BOOL => Bits != 0 ? "True" : "False",
        eNetValueType.ULONG => ((ulong)Bits).ToString(CultureInfo.InvariantCulture),
        eNetValueType.BYTE_ARRAY => Payload is byte[] bytes ? Convert.ToHexStringLower(bytes) : "",
        eNetValueType.STRING or eNetValueType.NET_MESSAGE or eNetValueType.NET_ARRAY => Payload?.ToString() ?? "",
        _ when Type == Missing.Type => "",
        _ => Bits.ToString(CultureInfo.InvariantCulture),
    };
}
