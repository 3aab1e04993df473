namespace Quillmark.Backend;

/// <summary>Holds back the reader of a link that asks faster than it is answered.</summary>
sealed class Inflow
{
    const int Most = 16 << 20;

    /// <summary>What a frame takes beside its body.</summary>
    const int Overhead = 200;

    readonly object m_Gate = new();
    long m_Waiting;

    public void Enter(int size)
    {
        lock (m_Gate)
        {
            while (m_Waiting > Most)
                Monitor.Wait(m_Gate);
            m_Waiting += size + Overhead;
        }
    }

    public void Leave(int size)
    {
        lock (m_Gate)
        {
            m_Waiting -= size + Overhead;
            Monitor.Pulse(m_Gate);
        }
    }
}
