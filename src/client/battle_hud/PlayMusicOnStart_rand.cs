/// <summary>Takes another battle track each time.</summary>
public sealed class PlayMusicOnStart_rand : Component
{
    /// <summary>The one that played last in this run.</summary>
    static int? m_Index;

    public string[] m_MusicNames = ["battle", "battle2"];

    protected override void OnStart()
    {
        m_Index = m_Index is { } last ? (last + 1) % m_MusicNames.Length : EngineRandom.Below(m_MusicNames.Length);
        SoundManager.PlayMusic(m_MusicNames[m_Index.Value], true);
    }
}
