/// <summary>Gives the window beside it other sounds; an empty name is silence.</summary>
public sealed class WindowSound : Component
{
    public string m_OpenSoundName = "";
    public string m_CloseSoundName = "";

    protected override void OnCreated()
    {
        if (Get<Window>() is not { } window)
            return;
        window.m_OpenSoundName = m_OpenSoundName;
        window.m_CloseSoundName = m_CloseSoundName;
    }
}
