using System.Diagnostics;

namespace Quillmark.Backend;

/// <summary>
/// Work for those who come over secured links. That is dear for the host, and costs nothing whoever says the same first words again
/// and again. So a few processors do it, and the next step is that of the house which has taken least.
/// </summary>
sealed class Greeters
{
    static readonly int s_Most = Math.Max(1, Environment.ProcessorCount / 4);

    readonly Lock m_Gate = new();
    readonly Turn m_All = new();
    int m_Busy;

    /// <summary>Where one house waits.</summary>
    public sealed class Door
    {
        /// <summary>Hardly a school has more in one moment.</summary>
        const int MaxWaiting = 500;

        readonly Greeters m_Greeters;
        readonly Turn m_Turn;
        readonly LinkedList<TaskCompletionSource> m_Waiting = [];

        public Door(Greeters greeters) => (m_Greeters, m_Turn) = (greeters, new(greeters.m_All, GreetNext));

        /// <summary>Comes when it is this house's turn. All that follows at once on the same thread is what it takes.</summary>
        public Task Await()
        {
            TaskCompletionSource step = new();
            TaskCompletionSource? oldest = null;
            lock (m_Greeters.m_Gate)
            {
                m_Waiting.AddLast(step);
                if (m_Waiting.Count > MaxWaiting)
                {
                    oldest = m_Waiting.First!.Value;
                    m_Waiting.RemoveFirst();
                }
                m_Turn.Await();
                m_Greeters.Call();
            }
            oldest?.SetCanceled();
            return step.Task;
        }

        /// <summary>The last first: who floods his own house then keeps no neighbour out.</summary>
        void GreetNext()
        {
            TaskCompletionSource step;
            lock (m_Greeters.m_Gate)
            {
                // Another greeter may have been quicker.
                if (m_Waiting.Last is null)
                    return;
                step = m_Waiting.Last.Value;
                m_Waiting.RemoveLast();
                if (m_Waiting.Count > 0)
                    m_Turn.Await();
            }
            var start = Stopwatch.GetTimestamp();
            step.SetResult();
            lock (m_Greeters.m_Gate)
                m_Turn.Take(Stopwatch.GetElapsedTime(start));
        }
    }

    void Call()
    {
        if (m_Busy == s_Most)
            return;
        m_Busy++;
        Task.Run(() =>
        {
            while (Next() is { } greet)
                greet();
        });
    }

    Action? Next()
    {
        lock (m_Gate)
        {
            var next = m_All.Next();
            if (next is null)
                m_Busy--;
            return next;
        }
    }
}
