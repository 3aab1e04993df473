using Microsoft.Data.Sqlite;

namespace Quillmark.Backend;

/// <summary>Brings what was stored from the journal into the file, on a thread of its own: nobody's save waits for that.</summary>
sealed class JournalKeeper : IDisposable
{
    /// <summary>Pages in the journal. When there are more, it could grow without end while much is stored.</summary>
    const int MaxJournal = 3000;

    /// <summary>Calls that may come while one is followed. Whoever stores more than that waits.</summary>
    const int MaxBehind = 4;

    readonly SqliteConnection m_Connection;
    readonly AutoResetEvent m_Signal = new(false);
    readonly ManualResetEventSlim m_HasRoom = new(true);
    readonly Thread m_Thread;
    volatile bool m_IsOver;
    int m_Behind;

    public JournalKeeper(string path)
    {
        m_Connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        m_Connection.Open();
        // Gone before the thread begins: two must not use the connection at once.
        using (var settings = m_Connection.CreateCommand())
        {
            settings.CommandText = "PRAGMA synchronous = FULL; PRAGMA checkpoint_fullfsync = 1; PRAGMA busy_timeout = 5000";
            settings.ExecuteNonQuery();
        }
        m_Thread = new Thread(Run) { Name = "journal", IsBackground = true };
        m_Thread.Start();
    }

    /// <summary>Called whenever it has grown by some hundred pages.</summary>
    public void Tidy()
    {
        if (Interlocked.Increment(ref m_Behind) > MaxBehind)
            m_HasRoom.Reset();
        m_Signal.Set();
    }

    /// <summary>Before something is written.</summary>
    public void WaitForRoom() => m_HasRoom.Wait();

    void Run()
    {
        while (m_Signal.WaitOne() && !m_IsOver)
            try
            {
                Volatile.Write(ref m_Behind, 0);
                if (StoreFile.HasForeignJournal(m_Connection.DataSource))
                    continue;
                // Whoever still reads what was there before holds it up, such as the check of a large file. Nobody waits for him.
                if (Bring("PASSIVE") is var (pages, brought) && (pages < MaxJournal || brought < pages))
                    continue;
                // It begins anew only when nothing is missing in the file: who writes now is waited for, and who comes next waits.
                m_HasRoom.Reset();
                Bring("FULL");
            }
            // A full disk perhaps: whoever stores something then hears of it.
            catch (SqliteException) { }
            finally
            {
                m_HasRoom.Set();
            }
    }

    /// <summary>Gives how many pages are in the journal, and how many of them are in the file.</summary>
    (int Pages, int Brought) Bring(string how)
    {
        using var command = m_Connection.CreateCommand();
        command.CommandText = $"PRAGMA wal_checkpoint({how})";
        using var row = command.ExecuteReader();
        return row.Read() ? (row.GetInt32(1), row.GetInt32(2)) : default;
    }

    public void Dispose()
    {
        m_IsOver = true;
        m_Signal.Set();
        m_Thread.Join();
        m_Connection.Dispose();
        m_Signal.Dispose();
        m_HasRoom.Dispose();
    }
}
