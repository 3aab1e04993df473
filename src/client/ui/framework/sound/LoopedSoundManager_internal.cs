namespace ZORIZ;

/// <summary>Plays looped sounds.</summary>
public interface ILoopedSoundManager_internal
{
    void Init(IJXSoundSource[] sources);
    bool PlaySoundLooped(string name);
    void StopSoundLooped(string name);
    void StopAllLoopedSounds();
    bool IsSoundPlaying(string name);
}

/// <summary>Plays looped sounds.</summary>
public sealed class LoopedSoundManager_internal : ILoopedSoundManager_internal
{
    IJXSoundSource[] m_Sources = [];

    public void Init(IJXSoundSource[] sources)
    {
        Assert.Check(sources.Length > 0, "");
        m_Sources = sources;
    }

    /// <summary>Restarts the sound if it is already playing. If all sources are in use, the sound of the first source is replaced.</summary>
    public bool PlaySoundLooped(string name)
    {
        StopSoundLooped(name);
        return (Array.Find(m_Sources, static s => !s.IsPlaying()) ?? m_Sources[0]).PlaySound(name, true);
    }

    public void StopSoundLooped(string name)
    {
        foreach (var source in m_Sources)
            if (source.GetSoundName() == name)
                source.StopSound();
    }

    public void StopAllLoopedSounds() => Array.ForEach(m_Sources, static s => s.StopSound());
    public bool IsSoundPlaying(string name) => Array.Exists(m_Sources, s => s.IsPlaying() && s.GetSoundName() == name);
}
