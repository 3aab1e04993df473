public interface ICameraFade
{
    /// <summary>Covers the screen and holds all input until a fade-out.</summary>
    void FadeIn(float time, Action? onFadeIn);
    void FadeOut(float time, Action? onFadeOut);
}
