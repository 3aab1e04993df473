namespace CRC;

/// <summary>The checksum CRC-32. Arrays and texts are processed from their last element to their first.</summary>
public sealed class Crc32Dynamic
{
    static readonly uint[] crc_32_tab = [.. Enumerable.Range(0, 256).Select(TableEntry)];

    uint _crc32;

    /// <summary>
    /// State of the checksum that <see cref="AddToCRC32(int)"/> calculates, one character per call. Must be set to
    /// <see cref="uint.MaxValue"/> before the first call.
    /// </summary>
    public uint CheckSum
    {
        get => _crc32;
        set => _crc32 = value;
    }

    public uint UPDC32(byte octet, uint crc) => crc_32_tab[octet ^ (crc & 0xFF)] ^ (crc >> 8);

    public uint CRC32Bytes(byte[] bytes)
    {
        var crc = uint.MaxValue;
        for (var i = bytes.Length - 1; i >= 0; i--)
            crc = UPDC32(bytes[i], crc);
        return ~crc;
    }

    public uint CRC32String(string text)
    {
        var crc = uint.MaxValue;
        for (var i = text.Length - 1; i >= 0; i--)
            crc = Add(text[i], crc);
        return ~crc;
    }

    public uint AddToCRC32(ushort unit) => ~(_crc32 = Add(unit, _crc32));

    public uint AddToCRC32(int unit) => AddToCRC32((ushort)unit);

    uint Add(ushort unit, uint crc) => UPDC32((byte)unit, UPDC32((byte)(unit >> 8), crc));

    static uint TableEntry(int index)
    {
        var entry = (uint)index;
        for (var bit = 0; bit < 8; bit++)
            entry = (entry & 1) != 0 ? entry >> 1 ^ 0xEDB88320 : entry >> 1;
        return entry;
    }
}
