/// <summary>Prefix integers: big-endian, with the number of further bytes in the top two bits.</summary>
public static class NetMessageUtils
{
    /// <summary>The widths, each named by its largest value.</summary>
    public enum eByteCount : byte
    {
        L_0x3F = 0,
        L_0x3FFF = 1,
        L_0x3FFFFF = 2,
        L_0x3FFFFFFF = 3,
    }

    public const int MaxLength = 0x3FFFFFFF;

    public static eByteCount GetByteCount(int length) => length switch
    {
        <= 0x3F => eByteCount.L_0x3F,
        <= 0x3FFF => eByteCount.L_0x3FFF,
        <= 0x3FFFFF => eByteCount.L_0x3FFFFF,
        _ => eByteCount.L_0x3FFFFFFF,
    };

    /// <summary>Null when the number has no form.</summary>
    public static byte[]? WrileLengthToByteArray(int length)
    {
        if (length is < 0 or > MaxLength)
            return null;
        var bytes = new byte[(int)GetByteCount(length) + 1];
        Write(bytes, length);
        return bytes;
    }

    /// <summary>0 with 0 read bytes when there is no whole number at the offset.</summary>
    public static int ReadLengthFromByteArray(byte[]? data, int offset, out int readBytes)
    {
        var reader = new NetReader(data, offset);
        reader.TryReadLength(out var length);
        readBytes = reader.ReadBytes;
        return length;
    }

    /// <summary>Writes a number that has a form and returns its width.</summary>
    internal static int Write(Span<byte> to, int length)
    {
        if (length <= 0x3F)
        {
            to[0] = (byte)length;
            return 1;
        }
        var following = (int)GetByteCount(length);
        for (var i = following; i > 0; i--, length >>= 8)
            to[i] = (byte)length;
        to[0] = (byte)(length | following << 6);
        return following + 1;
    }
}
