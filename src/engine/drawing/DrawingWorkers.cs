using System.Collections.Concurrent;

namespace Quillmark.Engine;

/// <summary>Threads that make pixels while the game runs on.</summary>
sealed class DrawingWorkers : IDisposable
{
    public sealed record Job(SpriteImages For, string Path, int Width, int Height, bool IsGrey, bool Fills, float Scale)
    {
        public PixelLevels? Pixels { get; set; }
    }

    readonly LinkedList<Job> m_Waiting = [];
    readonly Queue<Job> m_Idle = [];
    readonly ConcurrentQueue<Job> m_Done = [];
    bool m_IsClosed;

    public DrawingWorkers()
    {
        for (var i = Math.Clamp(Environment.ProcessorCount / 2, 1, 4); i > 0; i--)
            new Thread(Work) { IsBackground = true, Name = "Drawings", Priority = ThreadPriority.BelowNormal }.Start();
    }

    public void Add(Job job, Haste haste)
    {
        lock (m_Waiting)
        {
            if (haste == Haste.Now)
                m_Waiting.AddFirst(job);
            else if (haste == Haste.Soon)
                m_Waiting.AddLast(job);
            else
                m_Idle.Enqueue(job);
            Monitor.Pulse(m_Waiting);
        }
    }

    public bool TryTakeDone(out Job job) => m_Done.TryDequeue(out job!);

    public void Dispose()
    {
        lock (m_Waiting)
        {
            m_IsClosed = true;
            Monitor.PulseAll(m_Waiting);
        }
    }

    void Work()
    {
        while (true)
        {
            Job job;
            lock (m_Waiting)
            {
                while (m_Waiting.Count + m_Idle.Count == 0 && !m_IsClosed)
                    Monitor.Wait(m_Waiting);
                if (m_IsClosed)
                    return;
                if (m_Waiting.First is { } first)
                {
                    job = first.Value;
                    m_Waiting.RemoveFirst();
                }
                else
                {
                    job = m_Idle.Dequeue();
                }
            }
            try
            {
                job.Pixels = DrawingCache.Render(job.Path, job.Width, job.Height, job.IsGrey, job.Fills);
            }
            catch (Exception fault)
            {
                Log.Error($"Drawing {Path.GetFileName(job.Path)}: {fault.Message}");
            }
            m_Done.Enqueue(job);
        }
    }
}

/// <summary>When pixels are wanted: at once, in their turn, or when there is nothing else to do.</summary>
enum Haste { Now, Soon, Idle }
