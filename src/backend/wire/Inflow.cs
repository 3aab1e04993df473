namespace Quillmark.Backend;

/// <summary>Holds back the reader of a link that sends faster than the host works.</summary>
sealed class Inflow
{
    const int Most = 16 << 20;

    /// <summary>What a frame takes beside its body.</summary>
    const int Overhead = 200;

    readonly Lock m_Gate = new();
    long m_Waiting;
    TaskCompletionSource? m_Room;

    /// <summary>The size of what is arriving, waits or is being worked on.</summary>
    public long Waiting => Volatile.Read(ref m_Waiting);

    /// <summary>Counts a frame that is announced, and lets it in when there is room for it.</summary>
    public Task Enter(int size, CancellationToken ending)
    {
        lock (m_Gate)
        {
            m_Waiting += size + Overhead;
            if (m_Waiting <= Most)
                return Task.CompletedTask;
            m_Room = new(TaskCreationOptions.RunContinuationsAsynchronously);
            return m_Room.Task.WaitAsync(ending);
        }
    }

    public void Leave(int size)
    {
        lock (m_Gate)
        {
            m_Waiting -= size + Overhead;
            if (m_Waiting <= Most)
                m_Room?.TrySetResult();
        }
    }
}
