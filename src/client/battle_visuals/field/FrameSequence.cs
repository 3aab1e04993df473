/// <summary>Plays animations that consist of a sequence of images.</summary>
static class FrameSequence
{
    /// <summary>Shows one image after the other, the first one at once.</summary>
    public static void Play(Component host, SpriteRenderer on, ReadOnlyMemory<Sprite?> frames, float frameTime, Action? completed)
    {
        if (frames.IsEmpty)
        {
            completed?.Invoke();
            return;
        }
        on.Sprite = frames.Span[0];
        CoroutineInterpolator.TimerUnmanaged(host, frameTime, () => Play(host, on, frames[1..], frameTime, completed));
    }
}
