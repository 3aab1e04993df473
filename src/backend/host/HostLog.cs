using System.Globalization;

namespace Quillmark.Backend;

/// <summary>
/// The world's log: time, level, room, user, event. Contents of messages, codes and receipts never go here.
/// </summary>
public sealed class HostLog : IDisposable
{
    private const long MaxSize = 4 << 20;

    private readonly string m_Path;
    private readonly TimeProvider m_Clock;
    private readonly Lock m_Gate = new();
    private StreamWriter m_File;

    public HostLog(string path, TimeProvider clock)
    {
        m_Path = path;
        m_Clock = clock;
        m_File = Open();
    }

    private StreamWriter Open() => new(new FileStream(m_Path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) { AutoFlush = true };

    public void Info(string what, string? userId = null, string? room = null) => Write("info", what, userId, room);
    public void Warn(string what, string? userId = null, string? room = null) => Write("warn", what, userId, room);
    public void Fault(Exception fault, string? userId = null, string? room = null) => Write("fault", fault.ToString().ReplaceLineEndings(" | "), userId, room);

    private void Write(string level, string what, string? userId, string? room)
    {
        lock (m_Gate)
            TryOnDisk(() =>
            {
                if (m_File.BaseStream.Position > MaxSize)
                    Rotate();
                m_File.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{m_Clock.GetUtcNow():yyyy-MM-dd HH:mm:ss.fff} {level} {room ?? "-"} {userId ?? "-"} {what}"));
            });
    }

    private void Rotate()
    {
        TryOnDisk(m_File.Dispose);
        TryOnDisk(() => File.Move(m_Path, m_Path + ".old", true));
        m_File = Open();
    }

    /// <summary>A full disk costs lines of the log, not the world.</summary>
    private static void TryOnDisk(Action work)
    {
        try { work(); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or ObjectDisposedException) { }
    }

    public void Dispose() => TryOnDisk(m_File.Dispose);
}
