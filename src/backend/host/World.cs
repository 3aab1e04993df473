using System.Diagnostics;
using System.Net;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>
/// A game's way into a world: it hosts the world itself, or joins the process that does, which "host.json" names.
/// </summary>
public sealed class World : IDisposable
{
    readonly Host? m_Host;

    readonly BackendAccess m_Access;

    World(BackendAccess access, string secret, Host? host)
    {
        m_Access = access;
        RegistrationSecret = secret;
        m_Host = host;
    }

    public IBackend Backend => m_Access;
    public string RegistrationSecret { get; }
    public bool IsHosting => m_Host is not null;

    static string Card(HostSettings settings) => Path.Combine(settings.Folder, "host.json");

    public static World Open(HostSettings settings)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                var host = OpenHost(settings, IPAddress.Loopback);
                return new World(new BackendAccess(host.Connect), host.Secrets.Registration, host);
            }
            catch (WorldInUseException)
            {
                // The other one may be just starting or ending.
                if (TryJoin(settings) is { } joined)
                    return joined;
                if (Stopwatch.GetElapsedTime(start) > TimeSpan.FromSeconds(5))
                    throw;
                Thread.Sleep(50);
            }
        }
    }

    /// <summary>Starts a host that other processes find.</summary>
    public static Host OpenHost(HostSettings settings, IPAddress address, int port = 0)
    {
        var host = new Host(settings);
        try
        {
            var card = Card(settings);
            File.WriteAllText(card + ".new", DocumentJson.Write(new DocumentObject { { "port", host.Listen(address, port) }, { "process", Environment.ProcessId } }));
            File.Move(card + ".new", card, true);
            host.Closed += () => File.Delete(card);
            host.Start();
            return host;
        }
        catch
        {
            host.Dispose();
            throw;
        }
    }

    static World? TryJoin(HostSettings settings) => FindPort(settings) is null ? null
        // Looked up for each link: a host that was started again has another port.
        : new World(new BackendAccess(() => new SocketLink("127.0.0.1", FindPort(settings) ?? 0)),
            Secrets.Open(Path.Combine(settings.Folder, "secrets.json")).Registration, null);

    static int? FindPort(HostSettings settings)
    {
        try
        {
            return DocumentJson.Read(File.ReadAllBytes(Card(settings))).Get("port", 0);
        }
        catch (Exception fault) when (fault is IOException or FormatException)
        {
            return null;
        }
    }

    /// <summary>Waits a little for saves that are under way.</summary>
    public void Dispose()
    {
        m_Access.Finish(TimeSpan.FromSeconds(3));
        m_Access.Dispose();
        m_Host?.Dispose();
    }
}
