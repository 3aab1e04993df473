namespace ZORIZ;

/// <summary>The maximum volume of each music track.</summary>
public interface IMaxMusicVolume
{
    /// <summary>Sets the maximum volume of all tracks that have none of their own.</summary>
    void SetMaxMusicVolume(float v);

    void SetMaxMusicVolume(string name, float v);
    float GetMaxMusicVolume(string name);
}

/// <summary>The maximum volume of each music track: its own or a common one.</summary>
public sealed class MaxMusicVolume : IMaxMusicVolume
{
    readonly Dictionary<string, float> m_MaxMusicVolume = [];
    float m_MaxMusicVolume_all = 1;

    public void SetMaxMusicVolume(float v) => m_MaxMusicVolume_all = v;
    public void SetMaxMusicVolume(string name, float v) => m_MaxMusicVolume[name] = v;
    public float GetMaxMusicVolume(string name) => m_MaxMusicVolume.GetValueOrDefault(name, m_MaxMusicVolume_all);
}
