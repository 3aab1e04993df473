namespace Quillmark.Engine;

/// <summary>An audio output that plays nothing, for use without an audio device.</summary>
public sealed class SilentOutput : IAudioOutput
{
    readonly HashSet<AudioSource> m_Loops = [];

    /// <summary>Audio sources that are playing a looped clip, without sound. They are started again when an audio device is found.</summary>
    internal IEnumerable<AudioSource> Loops => m_Loops.Where(static v => v.IsLooped && v.IsPlaying);

    public void Start(AudioSource source)
    {
        if (source.IsLooped)
            m_Loops.Add(source);
    }

    public void Pause(AudioSource source) { }
    public void Resume(AudioSource source) { }
    public void Stop(AudioSource source) => m_Loops.Remove(source);
    public void SetVolume(AudioSource source) { }
    public void Prepare(string clip) { }
    public void Dispose() { }
}
