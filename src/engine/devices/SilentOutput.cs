namespace Quillmark.Engine;

/// <summary>An audio output that plays nothing, for use without an audio device.</summary>
public sealed class SilentOutput : IAudioOutput
{
    readonly HashSet<AudioSource> m_Loops = [];

    /// <summary>Audio sources with a looped clip. They are started again when an audio device is found.</summary>
    internal IEnumerable<AudioSource> Loops => m_Loops.Where(static v => v.IsLooped && v.IsPlaying);

    public void Start(AudioSource voice)
    {
        if (voice.IsLooped)
            m_Loops.Add(voice);
    }

    public void Pause(AudioSource voice) { }
    public void Resume(AudioSource voice) { }
    public void Stop(AudioSource voice) => m_Loops.Remove(voice);
    public void SetVolume(AudioSource voice) { }
    public void Prepare(string clip) { }
    public void Dispose() { }
}
