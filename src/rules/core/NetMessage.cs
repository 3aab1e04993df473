/// <summary>The untyped base of keyed messages: it holds the values by the numbers of their keys.</summary>
public abstract class NetMessage(NetValueMap values)
{
    protected internal readonly NetValueMap m_Values = values;

    public abstract NetMessage CloneMe();

    /// <summary>The same values always give the same bytes. Fails when one of them has no byte form.</summary>
    public abstract byte[] ToByteArray();

    internal abstract void Write(NetWriter writer);

    /// <summary>A second view of the same values.</summary>
    public Msg<TEnum_> To<TEnum_>() where TEnum_ : struct, Enum => new(m_Values);

    public static Msg<TEnum_> CreateMessage<TEnum_>() where TEnum_ : struct, Enum => new();

    /// <summary>Null when the bytes are no whole message; further bytes are ignored.</summary>
    public static Msg<TEnum_>? CreateMessage<TEnum_>(byte[]? data) where TEnum_ : struct, Enum
    {
        var message = new Msg<TEnum_>(data, 0, out var readBytes);
        return readBytes == 0 ? null : message;
    }

    public static Msg<eEmptyNetMessageType>? CreateBaseMessage(byte[]? data) => CreateMessage<eEmptyNetMessageType>(data);

    public static NetArray CreateArray() => new();

    /// <summary>Null when the bytes are no whole array; further bytes are ignored.</summary>
    public static NetArray? CreateArray(byte[]? data)
    {
        var array = CreateArray(data, 0, out var readBytes);
        return readBytes == 0 ? null : array;
    }

    /// <summary>An array whatever the outcome; 0 read bytes tell a failure.</summary>
    public static NetArray CreateArray(byte[]? data, int offset, out int readBytes) => new(data, offset, out readBytes);
}
