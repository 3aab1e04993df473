using System.Globalization;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>The keys of one world, made at its first start in a file for its user's eyes only.</summary>
public sealed class Secrets
{
    const string Certificate = "certificate", ClockIsOff = "the login is refused: here the time is ";

    readonly string m_Path;
    readonly DocumentObject m_Kept;
    readonly byte[] m_ServerKey, m_StoreKey;

    Secrets(string path, DocumentObject kept, string registration, byte[] serverKey, byte[] storeKey)
    {
        Registration = registration;
        (m_Path, m_Kept, m_ServerKey, m_StoreKey) = (path, kept, serverKey, storeKey);
    }

    /// <summary>32 letters and digits, known to every client of the world.</summary>
    public string Registration { get; }

    public static Secrets Open(string path)
    {
        var isNew = !File.Exists(path);
        var kept = !isNew ? Read(path) : new()
        {
            { "registration", RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", 32) },
            { "server", RandomNumberGenerator.GetBytes(32) },
        };
        // New and older worlds lack one or both.
        if (!kept.Contains("store") || !kept.Contains(Certificate))
        {
            if (!kept.Contains("store"))
                kept["store"] = RandomNumberGenerator.GetBytes(32);
            if (!kept.Contains(Certificate))
                (kept[Certificate], kept["certificate_key"]) = TlsChannel.CreateCertificate();
            try
            {
                Write(path, kept);
            }
            catch (IOException) when (!isNew)
            {
                // Where there is no room for them now, the next start makes others.
            }
        }
        return kept["registration"].TryGet(out string registration) && kept["server"].TryGet(out byte[] server) && kept["store"].TryGet(out byte[] store)
            ? new Secrets(path, kept, registration, server, store) : throw NotComplete(path);
    }

    static DamagedWorldException NotComplete(string path) => new(path, $"{path} is not complete");

    static DocumentObject Read(string path)
    {
        try
        {
            return DocumentJson.Read(File.ReadAllBytes(path));
        }
        catch (FormatException fault)
        {
            throw new DamagedWorldException(path, $"{path} is damaged: {fault.Message}", inner: fault);
        }
    }

    /// <summary>For its user's eyes only.</summary>
    internal static void Write(string path, DocumentObject secrets)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // Renamed when whole, so that a crash leaves no half file.
        using (var file = new FileStream(path + ".new", options))
        {
            file.Write(Encoding.UTF8.GetBytes(DocumentJson.Write(secrets, true)));
            file.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, true);
    }

    /// <summary>Proves to players on other machines that this is the world they were invited to.</summary>
    public X509Certificate2 OpenCertificate() => m_Kept[Certificate].TryGet(out byte[] certificate) && m_Kept["certificate_key"].TryGet(out byte[] key)
        ? TlsChannel.OpenCertificate(certificate, key) : throw NotComplete(m_Path);

    /// <summary>Of its certificate, by which devices know it.</summary>
    public string Fingerprint => m_Kept[Certificate].TryGet(out byte[] certificate) ? Convert.ToHexString(SHA256.HashData(certificate)) : throw NotComplete(m_Path);

    /// <summary>What a client shows of its secret to the world with that fingerprint. Whoever keeps that world can't use it in another.</summary>
    public static string Bind(string secret, string fingerprint) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(fingerprint.ToUpperInvariant())));

    /// <summary>A code that only this world can make for these texts.</summary>
    public string Sign(params ReadOnlySpan<string> texts) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(m_ServerKey, Encoding.UTF8.GetBytes(string.Join('\n', texts!))));

    /// <summary>In the links with which a user invites friends.</summary>
    /// <param name="partings">How many he had sent away by then.</param>
    public string SignInvitation(string userId, int partings) =>
        partings == 0 ? Sign("invitation", userId)[..32] : $"{partings}-{Sign("invitation", userId, $"{partings}")[..32]}";

    /// <summary>The store's word that this receipt is its own.</summary>
    public string SignReceipt(string receipt) => Convert.ToHexStringLower(HMACSHA256.HashData(m_StoreKey, Encoding.UTF8.GetBytes(receipt)));

    /// <summary>"time:signature", as a device proves that it knows the registration secret.</summary>
    public static string SignTime(string userId, string secret, DateTimeOffset now)
    {
        var time = now.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture);
        return $"{time}:{Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes($"{time}:{userId}")))}";
    }

    /// <summary>The time may be off by a day. A device whose clock is further off is told what time it is here, and signs that.</summary>
    public BackendError? TestTime(string userId, string auth, DateTimeOffset now)
    {
        if (!long.TryParse(auth.Split(':')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var time) || time > DateTimeOffset.MaxValue.ToUnixTimeSeconds()
            || !AreEqual(auth, SignTime(userId, Registration, DateTimeOffset.FromUnixTimeSeconds(time))))
            return Accounts.Refusal;
        var here = now.ToUnixTimeSeconds();
        return here - time is >= -86400 and <= 86400 ? null : new(BackendErrorCode.AuthFailed, string.Create(CultureInfo.InvariantCulture, $"{ClockIsOff}{here}"));
    }

    /// <summary>The host's time, when that is why it has refused a login.</summary>
    public static DateTimeOffset? ReadTime(BackendError refusal) =>
        refusal.Code == BackendErrorCode.AuthFailed && refusal.Message.StartsWith(ClockIsOff, StringComparison.Ordinal)
        && long.TryParse(refusal.Message.AsSpan(ClockIsOff.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var time) && time <= DateTimeOffset.MaxValue.ToUnixTimeSeconds()
            ? DateTimeOffset.FromUnixTimeSeconds(time) : null;

    public static bool AreEqual(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(one), Encoding.UTF8.GetBytes(other));
}
