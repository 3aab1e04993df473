namespace NetWork;

/// <summary>A scheduled one-shot callback of a room.</summary>
public interface ITimer
{
    void Stop();
}
