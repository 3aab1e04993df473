namespace ZORIZ;

/// <summary>One voice with the name of what it plays.</summary>
public interface IJXSoundSource
{
    void Update(float dt);

    /// <summary>False, and nothing changed, for a sound that does not exist.</summary>
    bool PlaySound(string soundName, bool isLooped);

    void StopSound();
    void PauseSound();

    /// <summary>The next play begins at the start.</summary>
    void ResetPos();

    bool IsPlaying();
    void SetVolume(float volume);
    float GetVolume();
    void SetOnUpdate(Action<float>? onUpdate);

    /// <summary>Called with the name of a sound that ended or was replaced.</summary>
    void SetOnSoundStop(Action<string>? onSoundStop);

    string GetSoundName();
}
