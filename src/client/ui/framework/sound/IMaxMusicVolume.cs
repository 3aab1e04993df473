namespace ZORIZ;

public interface IMaxMusicVolume
{
    /// <summary>For every track without a volume of its own.</summary>
    void SetMaxMusicVolume(float v);
    void SetMaxMusicVolume(string name, float v);
    float GetMaxMusicVolume(string name);
}
