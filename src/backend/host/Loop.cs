using System.Collections.Concurrent;

namespace Quillmark.Backend;

/// <summary>
/// The host's event loop. It runs the work of all rooms and services one after the other, on its own thread or the caller's. Other
/// threads may only call <see cref="Post"/> and read the time.
/// </summary>
public sealed class Loop(TimeProvider clock, Action<Exception> onFault)
{
    /// <summary>Work that is run once at a certain time, unless it is stopped before.</summary>
    sealed class Timer(Action work) : NetWork.ITimer
    {
        public Action? Work = work;
        public void Stop() => Work = null;
    }

    readonly ConcurrentQueue<Action> m_Posted = new();
    readonly PriorityQueue<Timer, (long Due, long Order)> m_Timers = new();
    readonly ManualResetEventSlim m_Signal = new();
    readonly long m_Start = clock.GetTimestamp();
    long m_Order;
    bool m_IsTimersTurn;
    Thread? m_Thread;
    volatile bool m_IsClosing;

    /// <summary>Called when no posted or due work waits. Returns the next work of low priority; null if there is none.</summary>
    public Func<Action?>? NextLowPriority { get; set; }

    /// <summary>Called after each piece of work.</summary>
    public Action? AfterWork { get; set; }

    /// <summary>Time since the start of the loop, which is not affected by changes of the system's clock.</summary>
    public TimeSpan Now => clock.GetElapsedTime(m_Start);

    public DateTime UtcNow => clock.GetUtcNow().UtcDateTime;

    /// <summary>Runs work as soon as possible on the loop's thread.</summary>
    public void Post(Action work)
    {
        m_Posted.Enqueue(work);
        m_Signal.Set();
    }

    public NetWork.ITimer Schedule(TimeSpan delay, Action work)
    {
        var timer = new Timer(work);
        m_Timers.Enqueue(timer, ((Now + delay).Ticks, m_Order++));
        return timer;
    }

    /// <summary>Does all waiting work, and returns true if there was any.</summary>
    /// <param name="isEnough">Called before each piece of work. Returns true to stop early, because new work may arrive all the time.</param>
    public bool RunWaiting(Func<bool>? isEnough = null)
    {
        var isAny = false;
        while (isEnough?.Invoke() != true && TryTake(out var work))
        {
            isAny = true;
            try
            {
                work();
            }
            catch (Exception fault)
            {
                onFault(fault);
            }
            AfterWork?.Invoke();
        }
        return isAny;
    }

    /// <summary>Takes the next work. Alternates between timers and posted work, so that neither has to wait for ever.</summary>
    bool TryTake([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Action? work) => (m_IsTimersTurn = !m_IsTimersTurn)
        ? TryTakeDue(out work) || m_Posted.TryDequeue(out work) || (work = NextLowPriority?.Invoke()) is not null
        : m_Posted.TryDequeue(out work) || TryTakeDue(out work) || (work = NextLowPriority?.Invoke()) is not null;

    bool TryTakeDue([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Action? work)
    {
        work = null;
        while (work is null && m_Timers.TryPeek(out var timer, out (long Due, long) at) && (timer.Work is null || at.Due <= Now.Ticks))
        {
            m_Timers.Dequeue();
            work = timer.Work;
            timer.Work = null;
        }
        return work is not null;
    }

    public void Start()
    {
        var isClosing = () => m_IsClosing;
        m_Thread = new Thread(() =>
        {
            while (!m_IsClosing)
            {
                m_Signal.Reset();
                if (RunWaiting(isClosing) || m_IsClosing)
                    continue;
                var untilTimer = m_Timers.TryPeek(out _, out (long Due, long) at) ? TimeSpan.FromTicks(at.Due) - Now : TimeSpan.FromSeconds(60);
                m_Signal.Wait(TimeSpan.FromMilliseconds(Math.Clamp(untilTimer.TotalMilliseconds + 1, 1, 60_000)));
            }
        }) { Name = "rooms", IsBackground = true };
        m_Thread.Start();
    }

    /// <summary>Ends the loop's thread. <see cref="RunWaiting"/> can still do the remaining work.</summary>
    public void Stop()
    {
        m_IsClosing = true;
        m_Signal.Set();
        m_Thread?.Join();
        m_Thread = null;
    }
}
