using System.Diagnostics;

namespace Quillmark.Backend;

/// <summary>
/// Work for those who come over secured links. That is dear for the host, and costs nothing whoever says the same first words again
/// and again. So half of the processors do it at most, and the next step is that of the house which has taken least.
/// </summary>
sealed class Greeters
{
    static readonly int s_Most = Math.Max(1, Environment.ProcessorCount / 2);

    readonly Lock m_Gate = new();
    readonly Turn m_All = new();
    int m_Busy;

    /// <summary>Where one house waits.</summary>
    public sealed class Door
    {
        readonly Greeters m_Greeters;
        readonly Turn m_Turn;
        readonly LinkedList<TaskCompletionSource> m_Waiting = [];

        public Door(Greeters greeters) => (m_Greeters, m_Turn) = (greeters, new(greeters.m_All, GreetNext));

        /// <summary>Comes when it is this house's turn. All that follows at once on the same thread is what it takes.</summary>
        public async Task Await(CancellationToken ending)
        {
            LinkedListNode<TaskCompletionSource> step = new(new());
            lock (m_Greeters.m_Gate)
            {
                m_Waiting.AddLast(step);
                m_Turn.Await();
                m_Greeters.Call();
            }
            await using (ending.UnsafeRegister(_ => Leave(step), null))
                await step.Value.Task.ConfigureAwait(false);
        }

        void Leave(LinkedListNode<TaskCompletionSource> step)
        {
            lock (m_Greeters.m_Gate)
            {
                if (step.List is null)
                    return;
                m_Waiting.Remove(step);
            }
            step.Value.SetCanceled();
        }

        /// <summary>The last first: who floods his own house then keeps no neighbour out.</summary>
        void GreetNext()
        {
            TaskCompletionSource step;
            lock (m_Greeters.m_Gate)
            {
                // He may have left, or another greeter was quicker.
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
