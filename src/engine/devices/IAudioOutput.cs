namespace Quillmark.Engine;

/// <summary>What a voice needs of a speaker. The voice itself keeps the time, so a clip lasts as long on each of them.</summary>
public interface IAudioOutput : IDisposable
{
    /// <summary>Plays the voice's clip from its start; what it played before is cut off.</summary>
    void Start(AudioSource voice);

    void Pause(AudioSource voice);
    void Resume(AudioSource voice);
    void Stop(AudioSource voice);
    void SetVolume(AudioSource voice);

    /// <summary>Makes a clip ready to be heard without delay.</summary>
    void Prepare(string clip);
}
