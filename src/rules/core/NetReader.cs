using System.Buffers.Binary;
using System.Text;

/// <summary>Reads the wire format and never trusts it: whatever is damaged only makes the read fail.</summary>
ref struct NetReader
{
    /// <summary>Two bytes open a further level, so a small hostile message could otherwise exhaust the stack.</summary>
    public const int MaxDepth = 128;

    readonly ReadOnlySpan<byte> m_Data;
    int m_Position;
    int m_Depth;
    bool m_IsFailed;

    public NetReader(byte[]? data, int offset)
    {
        if (data is null || (uint)offset > (uint)data.Length)
            m_IsFailed = true;
        else
            m_Data = data.AsSpan(offset);
    }

    /// <summary>0 once anything failed.</summary>
    public readonly int ReadBytes => m_IsFailed ? 0 : m_Position;

    public bool TryReadLength(out int length)
    {
        length = 0;
        if (m_IsFailed || m_Position >= m_Data.Length)
            return Fail();
        int first = m_Data[m_Position];
        if (first <= 0x3F)
        {
            length = first;
            m_Position++;
            return true;
        }
        var following = first >> 6;
        if (m_Data.Length - m_Position <= following)
            return Fail();
        length = first & 0x3F;
        for (var i = 1; i <= following; i++)
            length = length << 8 | m_Data[m_Position + i];
        m_Position += following + 1;
        return true;
    }

    /// <summary>The type byte and the payload.</summary>
    public bool TryReadValue(ref NetEntry entry) =>
        TryTake(1, out var type) && TryReadPayload((eNetValueType)type[0], ref entry);

    public bool TryReadPayload(eNetValueType type, ref NetEntry entry)
    {
        entry.Type = type;
        ReadOnlySpan<byte> bytes;
        int number;
        switch (type)
        {
            case eNetValueType.INT:
                if (!TryTake(4, out bytes))
                    return false;
                entry.Bits = BinaryPrimitives.ReadInt32LittleEndian(bytes);
                return true;
            case eNetValueType.UINT or eNetValueType.FLOAT:
                if (!TryTake(4, out bytes))
                    return false;
                entry.Bits = BinaryPrimitives.ReadUInt32LittleEndian(bytes);
                return true;
            case eNetValueType.LONG or eNetValueType.ULONG or eNetValueType.DOUBLE:
                if (!TryTake(8, out bytes))
                    return false;
                entry.Bits = BinaryPrimitives.ReadInt64LittleEndian(bytes);
                return true;
            case eNetValueType.BOOL or eNetValueType.BYTE:
                if (!TryTake(1, out bytes))
                    return false;
                entry.Bits = type is eNetValueType.BYTE || bytes[0] == 0 ? bytes[0] : 1;
                return true;
            case eNetValueType.ENUM:
                if (!TryReadLength(out number))
                    return false;
                entry.Bits = number;
                return true;
            case eNetValueType.STRING:
                if (!TryReadLength(out number) || !TryTake(number, out bytes))
                    return false;
                entry.Object = Encoding.UTF8.GetString(bytes);
                return true;
            case eNetValueType.BYTE_ARRAY:
                if (!TryReadLength(out number) || !TryTake(number, out bytes))
                    return false;
                entry.Object = bytes.ToArray();
                return true;
            case eNetValueType.NET_MESSAGE:
                var message = new Msg<eEmptyNetMessageType>();
                entry.Object = message;
                return TryRead(message.m_Values);
            case eNetValueType.NET_ARRAY:
                var array = new NetArray();
                entry.Object = array;
                return TryRead(array);
            default:
                return Fail();
        }
    }

    public bool TryRead(NetValueMap values)
    {
        if (!TryOpen(out var count))
            return false;
        values.Reserve(Math.Min(count, Likely(3)));
        for (; count > 0; count--)
        {
            var entry = default(NetEntry);
            if (!TryReadLength(out var key) || !TryReadValue(ref entry))
                return false;
            values.Put(key, entry);
        }
        m_Depth--;
        return true;
    }

    public bool TryRead(NetArray array)
    {
        if (!TryOpen(out var count))
            return false;
        array.m_Values.EnsureCapacity(Math.Min(count, Likely(2)));
        for (; count > 0; count--)
        {
            var entry = default(NetEntry);
            if (!TryReadValue(ref entry))
                return false;
            array.m_Values.Add(entry);
        }
        m_Depth--;
        return true;
    }

    bool TryOpen(out int count)
    {
        count = 0;
        return ++m_Depth <= MaxDepth ? TryReadLength(out count) : Fail();
    }

    // A count is only a claim: room is made at once for a common number, and further as values really come.
    readonly int Likely(int bytesOfShortest) => Math.Min((m_Data.Length - m_Position) / bytesOfShortest, 64);

    bool TryTake(int count, out ReadOnlySpan<byte> bytes)
    {
        if (m_IsFailed || m_Data.Length - m_Position < count)
        {
            bytes = default;
            return Fail();
        }
        bytes = m_Data.Slice(m_Position, count);
        m_Position += count;
        return true;
    }

    bool Fail()
    {
        m_IsFailed = true;
        return false;
    }
}
