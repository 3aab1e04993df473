using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;

namespace Quillmark.Backend;

/// <summary>
/// Encrypts connections between machines. A host's certificate is self-signed: the client checks its fingerprint, which the join
/// file contains.
/// </summary>
static class TlsChannel
{
    public static Task<Stream> Accept(Stream stream, SslStreamCertificateContext certificate, CancellationToken ending) =>
        Open(stream, null, channel => channel.AuthenticateAsServerAsync(new SslServerAuthenticationOptions { ServerCertificateContext = certificate }, ending));

    public static Task<Stream> Connect(Stream stream, string fingerprint, CancellationToken ending) =>
        Open(stream, (_, certificate, _, _) => certificate is not null && FingerprintOf(certificate).Equals(fingerprint, StringComparison.OrdinalIgnoreCase),
            // Without session resumption, because the ticket from one address of a join file would also be sent to the next address, where another
            // machine may listen.
            channel => channel.AuthenticateAsClientAsync(new SslClientAuthenticationOptions
            {
                TargetHost = "quillmark",
                AllowTlsResume = false,
                // Only the fingerprint counts. Otherwise, the system would download the certificate's issuer from an address that a hostile host may have
                // put into the certificate.
                CertificateChainPolicy = new() { DisableCertificateDownloads = true, RevocationMode = X509RevocationMode.NoCheck },
            }, ending));

    static async Task<Stream> Open(Stream stream, RemoteCertificateValidationCallback? checkCertificate, Func<SslStream, Task> authenticate)
    {
        var channel = new SslStream(stream, false, checkCertificate);
        try
        {
            await authenticate(channel).ConfigureAwait(false);
            return channel;
        }
        catch
        {
            await channel.DisposeAsync().ConfigureAwait(false);
            throw;
        }
    }

    public static string FingerprintOf(X509Certificate certificate) => certificate.GetCertHashString(HashAlgorithmName.SHA256);

    /// <summary>Creates the certificate of a world. It is valid for 100 years, because clients recognise the world by it.</summary>
    public static (byte[] Certificate, byte[] Key) CreateCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=quillmark", key, HashAlgorithmName.SHA256);
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(100));
        return (certificate.RawData, key.ExportPkcs8PrivateKey());
    }

    public static X509Certificate2 OpenCertificate(byte[] certificate, byte[] key)
    {
        using var privateKey = ECDsa.Create();
        privateKey.ImportPkcs8PrivateKey(key, out _);
        using var withoutKey = X509CertificateLoader.LoadCertificate(certificate);
        using var withKey = withoutKey.CopyWithPrivateKey(privateKey);
        // Some systems only accept a private key that was loaded together with its certificate.
        return X509CertificateLoader.LoadPkcs12(withKey.Export(X509ContentType.Pkcs12), null);
    }
}
