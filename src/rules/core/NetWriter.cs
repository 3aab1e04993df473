using System.Buffers.Binary;
using System.Text;

/// <summary>Writes the wire format into a buffer that each thread keeps, so that only the result is allocated.</summary>
sealed class NetWriter
{
    const int KeptLength = 1 << 20;

    [ThreadStatic]
    static NetWriter? s_Idle;

    byte[] m_Data = new byte[1024];
    int m_Length;
    int m_Depth;

    /// <summary>The writer must end with <see cref="Finish"/>; one that failed on the way is dropped.</summary>
    public static NetWriter Start()
    {
        var writer = s_Idle ?? new();
        s_Idle = null;
        writer.m_Length = writer.m_Depth = 0;
        return writer;
    }

    public byte[] Finish()
    {
        var bytes = m_Data.AsSpan(0, m_Length).ToArray();
        if (m_Data.Length <= KeptLength)
            s_Idle = this;
        return bytes;
    }

    public void Write(NetValueMap values)
    {
        Open(values.Count);
        foreach (ref readonly var entry in values.Entries)
        {
            WriteLength(entry.Key, "a key");
            WriteValue(entry);
        }
        m_Depth--;
    }

    public void Write(NetArray array)
    {
        var values = array.Entries;
        Open(values.Length);
        foreach (ref readonly var entry in values)
            WriteValue(entry);
        m_Depth--;
    }

    public void WritePayload(in NetEntry entry)
    {
        switch (entry.Type)
        {
            case eNetValueType.INT or eNetValueType.UINT or eNetValueType.FLOAT:
                BinaryPrimitives.WriteInt32LittleEndian(Take(4), (int)entry.Bits);
                break;
            case eNetValueType.LONG or eNetValueType.ULONG or eNetValueType.DOUBLE:
                BinaryPrimitives.WriteInt64LittleEndian(Take(8), entry.Bits);
                break;
            case eNetValueType.BOOL or eNetValueType.BYTE:
                Take(1)[0] = (byte)entry.Bits;
                break;
            case eNetValueType.ENUM:
                WriteLength((int)entry.Bits, "an ENUM value");
                break;
            case eNetValueType.STRING when entry.Payload is string text:
                WriteText(text);
                break;
            case eNetValueType.BYTE_ARRAY when entry.Payload is byte[] bytes:
                WriteLength(bytes.Length, "the length of a BYTE_ARRAY");
                bytes.CopyTo(Take(bytes.Length));
                break;
            case eNetValueType.NET_MESSAGE when entry.Payload is NetMessage message:
                Write(message.m_Values);
                break;
            case eNetValueType.NET_ARRAY when entry.Payload is NetArray array:
                Write(array);
                break;
            default:
                throw new InvalidOperationException($"A {entry.Type} value without content has no byte form.");
        }
    }

    void WriteValue(in NetEntry entry)
    {
        Take(1)[0] = (byte)entry.Type;
        WritePayload(entry);
    }

    void WriteText(string text)
    {
        // Three bytes a character is the most, so a short text needs no count beforehand.
        if (text.Length <= 0x3F / 3)
        {
            var room = Take(1 + text.Length * 3);
            var written = Encoding.UTF8.GetBytes(text, room[1..]);
            room[0] = (byte)written;
            m_Length -= room.Length - 1 - written;
            return;
        }
        var length = Encoding.UTF8.GetByteCount(text);
        WriteLength(length, "the length of a STRING");
        Encoding.UTF8.GetBytes(text, Take(length));
    }

    void Open(int count)
    {
        // Deeper than readers go, or a message that holds itself.
        if (++m_Depth > NetReader.MaxDepth)
            throw new InvalidOperationException($"Messages nest deeper than {NetReader.MaxDepth} levels.");
        WriteLength(count, "a count");
    }

    void WriteLength(int length, string what)
    {
        if (length is < 0 or > NetMessageUtils.MaxLength)
            throw new InvalidOperationException($"{length} has no byte form as {what}.");
        var width = (int)NetMessageUtils.GetByteCount(length) + 1;
        NetMessageUtils.Write(Take(width), length);
    }

    Span<byte> Take(int count)
    {
        var start = m_Length;
        if (m_Data.Length - start < count)
            Array.Resize(ref m_Data, (int)Math.Min(Math.Max(m_Data.Length * 2L, (long)start + count), Array.MaxLength));
        m_Length = start + count;
        return m_Data.AsSpan(start, count);
    }
}
