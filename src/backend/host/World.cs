using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>
/// A game's way into a world: it hosts the world itself, or joins the process that does, which "host.json" names. When that
/// one has gone, the next of those that wait for it takes the world over.
/// </summary>
public sealed class World : IDisposable
{
    readonly HostSettings m_Settings;
    readonly BackendAccess m_Access;
    volatile Host? m_Host;
    Task m_TakingOver = Task.CompletedTask;

    World(HostSettings settings, string secret, Host? host)
    {
        m_Settings = settings;
        RegistrationSecret = secret;
        m_Host = host;
        m_Access = new BackendAccess(Connect);
    }

    public IBackend Backend => m_Access;
    public string RegistrationSecret { get; }
    public bool IsHosting => m_Host is not null;

    ILink Connect()
    {
        if (m_Host is { } own)
            return own.Connect();
        // Opening a world takes a while, and the game must not stand still. Until then this link finds nobody, and another is tried soon.
        if (m_TakingOver.IsCompleted)
            m_TakingOver = Task.Run(TryTakeOver);
        // Looked up for each link: a host that was started again has another port.
        return new SocketLink("127.0.0.1", FindPort(m_Settings) ?? 0);
    }

    void TryTakeOver()
    {
        try
        {
            m_Host = OpenHost(m_Settings, IPAddress.Loopback);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException or SocketException)
        {
            // There is a host, as a rule. Whatever else is wrong is tried again with the next link.
        }
    }

    static string Card(HostSettings settings) => Path.Combine(settings.Folder, "host.json");

    public static World Open(HostSettings settings)
    {
        var start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                var host = OpenHost(settings, IPAddress.Loopback);
                return new World(settings, host.Secrets.Registration, host);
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

    static World? TryJoin(HostSettings settings) =>
        FindPort(settings) is null ? null : new World(settings, Secrets.Open(Path.Combine(settings.Folder, "secrets.json")).Registration, null);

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
        m_TakingOver.Wait();
        m_Host?.Dispose();
    }
}
