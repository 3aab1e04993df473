using System.Buffers;
using System.Buffers.Binary;
using System.Text;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>Builds the body of a frame.</summary>
internal sealed class BodyWriter
{
    private readonly ArrayBufferWriter<byte> m_Buffer = new(256);

    public BodyWriter Byte(byte value)
    {
        m_Buffer.GetSpan(1)[0] = value;
        m_Buffer.Advance(1);
        return this;
    }

    public BodyWriter Int(int value)
    {
        BinaryPrimitives.WriteInt32LittleEndian(m_Buffer.GetSpan(4), value);
        m_Buffer.Advance(4);
        return this;
    }

    public BodyWriter Long(long value)
    {
        BinaryPrimitives.WriteInt64LittleEndian(m_Buffer.GetSpan(8), value);
        m_Buffer.Advance(8);
        return this;
    }

    public BodyWriter Bytes(ReadOnlySpan<byte> value)
    {
        Int(value.Length);
        m_Buffer.Write(value);
        return this;
    }

    public BodyWriter Text(string value)
    {
        int length = Encoding.UTF8.GetByteCount(value);
        Int(length);
        Encoding.UTF8.GetBytes(value, m_Buffer.GetSpan(length));
        m_Buffer.Advance(length);
        return this;
    }

    public BodyWriter Texts(IReadOnlyCollection<string> values)
    {
        Int(values.Count);
        foreach (string value in values)
            Text(value);
        return this;
    }

    public BodyWriter Pairs(IReadOnlyDictionary<string, string>? values)
    {
        Int(values?.Count ?? 0);
        foreach ((string key, string value) in values ?? new Dictionary<string, string>())
            Text(key).Text(value);
        return this;
    }

    /// <summary>A plain value; nested ones do not travel this way.</summary>
    public BodyWriter Value(in DocumentValue value)
    {
        Byte((byte)value.Kind);
        return value.Kind switch
        {
            DocumentKind.None => this,
            DocumentKind.String when value.TryGet(out string text) => Text(text),
            DocumentKind.Bytes when value.TryGet(out byte[] bytes) => Bytes(bytes),
            DocumentKind.DateTime when value.TryGet(out DateTime time) => Long(time.Ticks),
            DocumentKind.Bool when value.TryGet(out bool bit) => Byte(bit ? (byte)1 : (byte)0),
            DocumentKind.Float or DocumentKind.Double when value.TryGet(out double real) => Long(BitConverter.DoubleToInt64Bits(real)),
            _ when value.TryGet(out long whole) => Long(whole),
            _ => throw new ArgumentException($"a {value.Kind} cannot be sent alone"),
        };
    }

    public BodyWriter Values(IReadOnlyCollection<DocumentValue> values)
    {
        Int(values.Count);
        foreach (DocumentValue value in values)
            Value(value);
        return this;
    }

    public BodyWriter Document(StoredDocument? document)
    {
        Byte(document is null ? (byte)0 : (byte)1);
        return document is null ? this : Text(document.Key).Long(document.Version).Bytes(document.Body);
    }

    public byte[] ToArray() => m_Buffer.WrittenSpan.ToArray();
}
