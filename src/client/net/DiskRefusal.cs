using Quillmark.Documents;

namespace NetWork;

/// <summary>Goes with a request to store something that is made again and again, as long as the disk of the world's host takes nothing.</summary>
public sealed class DiskRefusal : IDisposable
{
    static int s_Count;

    bool m_IsRefused;

    /// <summary>What the player does from now on may get lost.</summary>
    public static bool IsAny => s_Count > 0;

    public void Note(BackendError? error)
    {
        var isRefused = error?.Code == BackendErrorCode.DiskFailed;
        if (isRefused == m_IsRefused)
            return;
        m_IsRefused = isRefused;
        s_Count += isRefused ? 1 : -1;
        NoConnectionIcon.Inst?.Refresh();
    }

    public void Dispose() => Note(null);
}
