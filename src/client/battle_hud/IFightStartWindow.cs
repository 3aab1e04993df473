public interface IFightStartWindow
{
    /// <param name="time">Length of the whole step; the window itself is done a little earlier.</param>
    void Play(float time);

    /// <summary>Removes it at once; nobody is called back.</summary>
    void Dispose();
}
