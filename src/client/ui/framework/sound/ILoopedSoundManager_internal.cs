namespace ZORIZ;

/// <summary>Sounds that go on until they are stopped.</summary>
public interface ILoopedSoundManager_internal
{
    void Init(IJXSoundSource[] sources);
    bool PlaySoundLooped(string name);
    void StopSoundLooped(string name);
    void StopAllLoopedSounds();
    bool IsSoundPlaying(string name);
}
