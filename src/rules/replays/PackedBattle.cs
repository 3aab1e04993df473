using System.IO.Compression;

namespace BattleArhive;

/// <summary>A battle's moves as they are stored: a tenth of what they take otherwise. Older records are not packed.</summary>
static class PackedBattle
{
    /// <summary>No battle has that much to tell.</summary>
    const int MAX_SIZE = 2 << 20;

    /// <summary>Begins what is packed, and no list of messages.</summary>
    static ReadOnlySpan<byte> Mark => [0x1f, 0x8b, 8];

    public static byte[] Pack(byte[] battle)
    {
        using MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionLevel.Fastest))
            zip.Write(battle);
        return packed.ToArray();
    }

    /// <summary>Empty when it is damaged.</summary>
    public static byte[] Unpack(byte[] stored)
    {
        if (!stored.AsSpan().StartsWith(Mark))
            return stored;
        try
        {
            using GZipStream zip = new(new MemoryStream(stored), CompressionMode.Decompress);
            using MemoryStream battle = new();
            var part = new byte[64 << 10];
            while (zip.Read(part) is > 0 and var count)
            {
                if (battle.Length + count > MAX_SIZE)
                    return [];
                battle.Write(part, 0, count);
            }
            return battle.ToArray();
        }
        catch (InvalidDataException)
        {
            return [];
        }
    }
}
