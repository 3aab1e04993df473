/// <summary>Gives a scene its track, which goes on when it plays already.</summary>
public sealed class PlayMusic : Component
{
    public string m_MusicName = "";

    protected override void OnStart() => SoundManager.PlayMusic(m_MusicName, false);
}
