using System.Collections;

namespace NetWork;

/// <summary>Runs a room in the game's own process, with coroutines as timers.</summary>
public sealed class CoroutineRoomRuntime(ICoroutineManager coroutineManager, string userId, IRoomDatabase database) : IRoomRuntime
{
    /// <summary>A timer that waits in a coroutine.</summary>
    sealed class Timer : ITimer
    {
        readonly ICoroutineManager m_CoroutineManager;
        object? m_Coroutine;

        public Timer(ICoroutineManager coroutineManager, Action callback, int interval)
        {
            m_CoroutineManager = coroutineManager;
            m_Coroutine = coroutineManager.StartCoroutine(Wait(callback, interval));
        }

        IEnumerator Wait(Action callback, int interval)
        {
            yield return new WaitSeconds(interval / 1000f);
            m_Coroutine = null;
            callback();
        }

        public void Stop()
        {
            if (m_Coroutine is { } coroutine)
                m_CoroutineManager.StopCoroutine(coroutine);
            m_Coroutine = null;
        }
    }

    public string pr_UserId => userId;
    public IRoomDatabase pr_Database => database;

    public ITimer ScheduleCallback(Action callback, int dueTime) => new Timer(coroutineManager, callback, dueTime);

    public void Deliver(Action delivery) => coroutineManager.StartCoroutine(DeliverProc(delivery));

    static IEnumerator DeliverProc(Action delivery)
    {
        if (!Room.FAST_SEND)
            yield return null;
        delivery();
    }
}
