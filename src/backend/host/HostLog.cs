using System.Globalization;

namespace Quillmark.Backend;

/// <summary>
/// The world's log: time, level, room, user, event. Contents of messages, codes and receipts never go here.
/// </summary>
public sealed class HostLog : IDisposable
{
    const long MaxSize = 4 << 20;

    readonly string m_Path;
    readonly TimeProvider m_Clock;
    readonly Lock m_Gate = new();

    /// <summary>Null after a change of files that failed; the next line tries again.</summary>
    StreamWriter? m_File;

    public HostLog(string path, TimeProvider clock)
    {
        m_Path = path;
        m_Clock = clock;
        m_File = Open();
    }

    StreamWriter Open() => new(new FileStream(m_Path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };

    public void Info(string what, string? userId = null, string? room = null) => Write("info", what, userId, room);
    public void Warn(string what, string? userId = null, string? room = null) => Write("warn", what, userId, room);
    public void Fault(Exception fault, string? userId = null, string? room = null) => Write("fault", fault.ToString().ReplaceLineEndings(" | "), userId, room);

    void Write(string level, string what, string? userId, string? room)
    {
        lock (m_Gate)
            TryOnDisk(() =>
            {
                if (m_File?.BaseStream.Position > MaxSize)
                {
                    Close();
                    TryOnDisk(() => File.Move(m_Path, m_Path + ".old", true));
                }
                (m_File ??= Open()).WriteLine(string.Create(CultureInfo.InvariantCulture, $"{m_Clock.GetUtcNow():yyyy-MM-dd HH:mm:ss.fff} {level} {room ?? "-"} {userId ?? "-"} {what}"));
            });
    }

    void Close()
    {
        var file = m_File;
        m_File = null;
        TryOnDisk(() => file?.Dispose());
    }

    /// <summary>A full disk costs lines of the log, not the world.</summary>
    static void TryOnDisk(Action work)
    {
        try { work(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ObjectDisposedException) { }
    }

    public void Dispose()
    {
        lock (m_Gate)
            Close();
    }
}
