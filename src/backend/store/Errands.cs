namespace Quillmark.Backend;

/// <summary>Counts what the store has to do on somebody's account.</summary>
sealed class Errands(Loop loop, Action onEnd)
{
    public int UnderWay { get; private set; }

    /// <summary>Pays for the time.</summary>
    public TimeShare? Share { get; set; }

    public void Begin()
    {
        UnderWay++;
        Share?.Begin();
    }

    /// <param name="time">What it has taken, here and in the store.</param>
    public void End(TimeSpan time)
    {
        UnderWay--;
        Share?.End(loop.Now, time);
        onEnd();
    }
}
