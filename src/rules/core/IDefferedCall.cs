namespace Deffered;

public interface IDefferedCall
{
    void PushLocker(string id);

    /// <summary>Makes the calls held by this locker and by all pushed after it.</summary>
    void PopLocker(string id);
}
