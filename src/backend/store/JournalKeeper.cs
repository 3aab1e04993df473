using Microsoft.Data.Sqlite;

namespace Quillmark.Backend;

/// <summary>Brings what was stored from the journal into the file, on a thread of its own: nobody's save waits for that.</summary>
sealed class JournalKeeper : IDisposable
{
    /// <summary>More is written meanwhile, but less each time. When all is there, the journal begins anew.</summary>
    const int MaxTries = 5;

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
            settings.CommandText = "PRAGMA synchronous = FULL; PRAGMA checkpoint_fullfsync = 1";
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
        using var tidy = m_Connection.CreateCommand();
        tidy.CommandText = "PRAGMA wal_checkpoint(PASSIVE)";
        while (m_Signal.WaitOne() && !m_IsOver)
            try
            {
                Volatile.Write(ref m_Behind, 0);
                for (int tries = 0, known = 0; tries < MaxTries && !m_IsOver; tries++)
                {
                    using var row = tidy.ExecuteReader();
                    // What has come meanwhile is not in it, and the journal begins anew only when nothing has.
                    if (!row.Read() || row.GetInt32(1) is var pages && (pages < MaxJournal || pages == known))
                        break;
                    known = pages;
                    m_HasRoom.Reset();
                }
            }
            // A full disk perhaps: whoever stores something then hears of it.
            catch (SqliteException) { }
            finally
            {
                m_HasRoom.Set();
            }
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
