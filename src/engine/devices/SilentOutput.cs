namespace Quillmark.Engine;

/// <summary>No speaker: clips only take their time.</summary>
public sealed class SilentOutput : IAudioOutput
{
    public void Start(AudioSource voice) { }
    public void Pause(AudioSource voice) { }
    public void Resume(AudioSource voice) { }
    public void Stop(AudioSource voice) { }
    public void SetVolume(AudioSource voice) { }
    public void Prepare(string clip) { }
    public void Dispose() { }
}
