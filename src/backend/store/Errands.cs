namespace Quillmark.Backend;

/// <summary>Counts what the store has to do on somebody's account.</summary>
sealed class Errands(Action onEnd)
{
    public int UnderWay { get; private set; }

    public void Begin() => UnderWay++;

    public void End()
    {
        UnderWay--;
        onEnd();
    }
}
