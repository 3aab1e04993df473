namespace ZORIZ;

/// <summary>One music channel that fades in and out.</summary>
public interface IJXMusicSource
{
    void Play(string fileName, bool isResetPos, float fadeInSpeed);
    void Stop(float fadeOutSpeed);
    bool IsPlaying();
    string GetMusicName();

    /// <summary>Switched off, the track plays on without a sound.</summary>
    void SetMusicActive(bool isActive);

    void SetGlobalMusicVolume(float volume);
}
