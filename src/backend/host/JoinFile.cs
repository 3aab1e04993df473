using System.Globalization;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Security.Authentication;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>What a player on another machine needs to enter a world: its host gives him this as a file.</summary>
/// <param name="Certificate">The fingerprint of the host's; null when both are on one machine.</param>
public sealed record JoinFile(string Host, int Port, string GameId, string RegistrationSecret, string? Certificate)
{
    const string Address = "address", Game = "game", Secret = "secret", Fingerprint = "certificate";

    public static JoinFile Of(Host host)
    {
        var address = host.Settings.Address;
        using var certificate = Backend.Host.IsOpen(address) ? null : host.Secrets.OpenCertificate();
        var (name, port) = host.Settings.AddressForOthers ?? ((IsAny(address) ? FindAddress(address.AddressFamily) : address)?.ToString()
            ?? throw new IOException("This computer is in no network yet, so a friend's file would lead nowhere. Connect it first, or say with --address NAME where others reach it."), 0);
        return new(name, port > 0 ? port : host.Port, host.Settings.GameId, host.Secrets.Registration, certificate is null ? null : TlsChannel.FingerprintOf(certificate));
    }

    /// <summary>Good to listen on, but nobody can connect there.</summary>
    static bool IsAny(IPAddress address) => address.Equals(IPAddress.Any) || address.Equals(IPAddress.IPv6Any);

    /// <summary>"name", "name:port" or the same with a number; 0 without a port, null when nobody can be reached there.</summary>
    internal static (string Host, int Port)? ReadAddress(string text)
    {
        var cut = text.LastIndexOf(':');
        // The newer numbers have colons of their own, and brackets around them before a port.
        if (text.Count(static c => c == ':') > 1 && !text.Contains("]:", StringComparison.Ordinal))
            cut = -1;
        var port = 0;
        if (cut >= 0 && (!int.TryParse(text.AsSpan(cut + 1), NumberStyles.None, CultureInfo.InvariantCulture, out port) || port is 0 or > 65535))
            return null;
        var host = (cut < 0 ? text : text[..cut]).Trim('[', ']');
        return host.Length <= 253 && Uri.CheckHostName(host) is UriHostNameType.Dns or UriHostNameType.IPv4 or UriHostNameType.IPv6
            && !(IPAddress.TryParse(host, out var number) && IsAny(number)) ? (host, port) : null;
    }

    /// <summary>The one that the neighbours know: there the way out begins.</summary>
    static IPAddress? FindAddress(AddressFamily family) => NetworkInterface.GetAllNetworkInterfaces()
        .Where(static network => network.OperationalStatus == OperationalStatus.Up && network.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(static network => network.GetIPProperties())
        .OrderByDescending(static network => network.GatewayAddresses.Count)
        .SelectMany(static network => network.UnicastAddresses)
        .Select(static known => known.Address)
        .FirstOrDefault(known => known.AddressFamily == family && !known.IsIPv6LinkLocal);

    public void Write(string path)
    {
        DocumentObject content = new() { { Address, Host.Contains(':') ? $"[{Host}]:{Port}" : $"{Host}:{Port}" }, { Game, GameId }, { Secret, RegistrationSecret } };
        if (Certificate is not null)
            content[Fingerprint] = Certificate;
        Secrets.Write(path, content);
    }

    /// <summary>Throws an <see cref="IOException"/> or <see cref="InvalidDataException"/> that says what is wrong.</summary>
    public static JoinFile Read(string path)
    {
        try
        {
            var content = DocumentJson.Read(File.ReadAllBytes(path));
            if (ReadAddress(content.Get(Address, "")) is not (var host, > 0 and var port))
                throw new InvalidDataException($"{path} names no address and port where a host can be.");
            JoinFile file = new(host, port, content.Get(Game, ""), content.Get(Secret, ""), content.Get(Fingerprint, "") is { Length: > 0 } known ? known : null);
            return file.Certificate is not null || IPAddress.TryParse(file.Host, out var own) && Backend.Host.IsOpen(own) ? file
                : throw new InvalidDataException($"{path} names no certificate; without it nobody can tell whether the host is the right one.");
        }
        catch (FormatException fault)
        {
            throw new InvalidDataException($"{path} is damaged: {fault.Message}", fault);
        }
    }

    public ILink Connect() => new SocketLink(Host, Port, Certificate);

    /// <summary>Why it makes no sense to try on; null also when the host only does not answer yet.</summary>
    public string? FindFault(CancellationToken ending = default) => Task.Run(async () =>
    {
        try
        {
            using var socket = await SocketLink.Connect(Host, Port, ending);
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(ending);
            limit.CancelAfter(TimeSpan.FromSeconds(5));
            if (Certificate is not null)
                await (await TlsChannel.Connect(new NetworkStream(socket), Certificate, limit.Token)).DisposeAsync();
        }
        catch (AuthenticationException)
        {
            return $"The host at {Host}:{Port} is not the one that the file is from. Ask your friend for a new file.";
        }
        catch (Exception fault) when (fault is IOException or SocketException or OperationCanceledException)
        {
            return null;
        }
        return IsRefused(ending) ? $"The host at {Host}:{Port} does not accept this file. Ask your friend for a new one." : null;
    }, CancellationToken.None).GetAwaiter().GetResult();

    /// <summary>Knocks as an unknown device: whoever knows the secret is let in.</summary>
    bool IsRefused(CancellationToken ending)
    {
        using var backend = new BackendAccess(Connect);
        Answer<IBackendClient>? answer = null;
        var device = Guid.NewGuid().ToString("N");
        backend.Authenticate(GameId, "public", device, Secrets.SignTime(device, RegistrationSecret, DateTimeOffset.UtcNow), result => answer = result);
        for (var end = Environment.TickCount64 + 5000; answer is null && Environment.TickCount64 < end && !ending.IsCancellationRequested; Thread.Sleep(10))
            backend.Pump();
        return answer?.Error is { Code: BackendErrorCode.AuthFailed } refusal && Secrets.ReadTime(refusal) is null;
    }
}
