/// <summary>A panel that slides into the screen and out of it, in seconds; 0 is at once.</summary>
public interface IHudPanel
{
    void Show(float time);
    void Hide(float time);
}
