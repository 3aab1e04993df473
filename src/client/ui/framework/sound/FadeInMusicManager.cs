namespace ZORIZ;

/// <summary>Lowers the music while certain sounds play.</summary>
public interface IFadeInMusicManager
{
    void Init(IMusicManager_internal musicManager);
    void Update(float dt);

    /// <summary>Keeps the music low until <see cref="FadeOut"/> is called for the sound with this name, or <see cref="FadeOut_all"/>.</summary>
    void FadeIn(string id);

    /// <summary>To be called when the sound ends. Once is enough, even if <see cref="FadeIn"/> was called several times for it.</summary>
    void FadeOut(string id);

    void FadeOut_all();
}

/// <summary>Lowers the music while certain sounds play, and raises it again afterwards.</summary>
public sealed class FadeInMusicManager : IFadeInMusicManager
{
    readonly List<string> m_Ids = [];
    IMusicManager_internal? m_MusicManager;
    float m_Fade = 1;

    public void Init(IMusicManager_internal musicManager) => m_MusicManager = musicManager;

    public void Update(float dt)
    {
        m_Fade = m_Ids.Count > 0 ? Math.Max(SoundManager.FADE_SOUND_MUSIC_VOMULE, m_Fade - dt) : Math.Min(1, m_Fade + dt);
        m_MusicManager?.SetGlobalVolume(m_Fade);
    }

    public void FadeIn(string id) => m_Ids.Add(id);
    public void FadeOut(string id) => m_Ids.RemoveAll(i => i == id);
    public void FadeOut_all() => m_Ids.Clear();
}
