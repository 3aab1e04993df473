using System.Collections;

namespace Quillmark.Tests.Engine;

/// <summary>Animates a value by a coroutine, like the game's own tweens, which the tests of the engine can't use.</summary>
sealed class Tween(Component owner)
{
    object? m_Current;

    public void Interpolate(float seconds, Action<float>? step, Action? done = null, Func<float, float>? curve = null) =>
        owner.Run(Run(seconds, step, done, curve ?? (static v => v)));

    IEnumerator Run(float seconds, Action<float>? step, Action? done, Func<float, float> curve)
    {
        var self = m_Current = new object();
        var progress = 0f;
        step?.Invoke(curve(0));
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (m_Current != self)
                yield break;
            progress = MathF.Min(1, progress + Clock.FrameTime / seconds);
            step?.Invoke(curve(progress));
            if (progress < 1)
                continue;
            done?.Invoke();
            yield break;
        }
    }
}
