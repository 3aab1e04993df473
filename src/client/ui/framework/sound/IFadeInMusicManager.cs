namespace ZORIZ;

/// <summary>Keeps the music low while certain sounds play.</summary>
public interface IFadeInMusicManager
{
    void Init(IMusicManager_internal musicManager);
    void Update(float dt);
    void FadeIn(string id);

    /// <summary>Forgets the sound, however often it was named.</summary>
    void FadeOut(string id);

    void FadeOut_all();
}
