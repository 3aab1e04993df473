public interface IArenaIconAnimation
{
    int pr_Arena { get; }
    void Destroy();
    void SetColor(Colour color);
}
