using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using CRC;

namespace NetWork;

/// <summary>The id with which this device registers at a backend.</summary>
public interface IUdidGenerator
{
    string pr_Udid { get; }
}

/// <summary>Creates the id with which this device registers: a checksum, followed by a hash of the device's secret id.</summary>
public sealed class UdidGenerator : IUdidGenerator
{
    public const string UDID_GEN_KEY = "q7WmZ2cR9tLx4NbV8yKd1HsG6pFj3QaE";
    public const string UDID_CRC_KEY = "T5uXk0YvB2nMe8RwC6zJ4iPf7LgS1hDo";

    const string PREFERENCE = "SPECIAL_USER_UDID";
    const string LETTERS = "abcdefghijklmnopqrstuvwxyz234567";
    const int DIGEST_SIZE = 26;

    public static IUdidGenerator Inst { get; } = new UdidGenerator();

    public string pr_Udid
    {
        get
        {
            var udid = Preferences.GetText(PREFERENCE);
            if (udid.Length > 0 && TestUdid(udid))
                return udid;
            udid = Generate();
            Preferences.SetText(PREFERENCE, udid);
            Preferences.Flush();
            return udid;
        }
    }

    public static string Generate()
    {
        var digest = SHA256.HashData(Encoding.ASCII.GetBytes(Device.Id + UDID_GEN_KEY))[..DIGEST_SIZE];
        var bytes = new byte[4 + DIGEST_SIZE];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, CheckValue(digest));
        digest.CopyTo(bytes, 4);
        return Encode(bytes);
    }

    public static bool TestUdid(string udid) =>
        Decode(udid) is { Length: >= 4 } bytes && BinaryPrimitives.ReadUInt32LittleEndian(bytes) == CheckValue(bytes[4..]);

    static uint CheckValue(byte[] digest) => new Crc32Dynamic().CRC32Bytes([.. digest, .. Encoding.ASCII.GetBytes(UDID_CRC_KEY)]);

    static string Encode(byte[] bytes)
    {
        var text = new StringBuilder();
        for (var bit = 0; bit < bytes.Length * 8; bit += 5)
        {
            var pair = bytes[bit / 8] << 8 | (bit / 8 + 1 < bytes.Length ? bytes[bit / 8 + 1] : 0);
            text.Append(LETTERS[pair >> (11 - bit % 8) & 31]);
        }
        return text.ToString();
    }

    static byte[]? Decode(string text)
    {
        text = text.TrimEnd('=');
        var bytes = new byte[text.Length * 5 / 8];
        for (var i = 0; i < text.Length; i++)
        {
            var value = LETTERS.IndexOf(text[i]);
            if (value < 0)
                return null;
            for (var k = 0; k < 5; k++)
                if (i * 5 + k is var bit && bit < bytes.Length * 8 && (value >> (4 - k) & 1) != 0)
                    bytes[bit / 8] |= (byte)(0x80 >> bit % 8);
        }
        return bytes;
    }
}
