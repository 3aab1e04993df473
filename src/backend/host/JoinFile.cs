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
        var isAny = address.Equals(IPAddress.Any) || address.Equals(IPAddress.IPv6Any);
        return new((isAny ? FindAddress(address.AddressFamily) ?? address : address).ToString(), host.Port, host.Settings.GameId, host.Secrets.Registration,
            certificate is null ? null : TlsChannel.FingerprintOf(certificate));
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
            var address = content.Get(Address, "");
            var cut = address.LastIndexOf(':');
            if (cut <= 0 || !int.TryParse(address[(cut + 1)..], CultureInfo.InvariantCulture, out var port) || port is <= 0 or > 65535)
                throw new InvalidDataException($"{path} names no address and port.");
            JoinFile file = new(address[..cut].Trim('[', ']'), port, content.Get(Game, ""), content.Get(Secret, ""), content.Get(Fingerprint, "") is { Length: > 0 } known ? known : null);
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
            return null;
        }
        catch (AuthenticationException)
        {
            return $"The host at {Host}:{Port} is not the one that the file is from. Ask your friend for a new file.";
        }
        catch (Exception fault) when (fault is IOException or SocketException or OperationCanceledException)
        {
            return null;
        }
    }, CancellationToken.None).GetAwaiter().GetResult();
}
