namespace ZORIZ;

/// <summary>Tracks that fade into one another.</summary>
public interface IMusicManager_internal
{
    void Init(IJXSoundSource[] sources, IMaxMusicVolume maxMusicVolume);
    void SetActive(bool isActive);
    void SetGlobalVolume(float volume);
    string GetLastPlayedMusic();
    void PlayMusic(string name, bool isResetPos, float fadeTime);
    void StopAllMusic(float fadeTime);
}
