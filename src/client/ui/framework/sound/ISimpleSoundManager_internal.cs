namespace ZORIZ;

/// <summary>Sounds that play once.</summary>
public interface ISimpleSoundManager_internal
{
    void Init(IJXSoundSource[] sources, Action<string> onSoundStop);
    bool PlaySound(string name);
    void StopSound(string name);
    void StopAllSounds();
    bool IsSoundPlaying(string name);
}
