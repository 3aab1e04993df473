/// <summary>Button that scrolls to the newest message. Shown while the chat is scrolled up.</summary>
public sealed class ClanChat_scrollDownBtn : Component
{
    const float ANIMATION_TIME = 0.14f;

    public ClanChat_Messages m_Messages = null!;
    public SceneObject m_Internal = null!;

    readonly CoroutineInterpolator m_ScaleInterp;
    bool m_IsShown;

    public ClanChat_scrollDownBtn() => m_ScaleInterp = new(this);

    public void OnClickMe() => m_Messages.MoveScrollDown();

    protected override void OnCreated()
    {
        m_Internal.Active = false;
    }

    protected override void OnFrame()
    {
        if (m_IsShown == !m_Messages.pr_IsScrollDown)
            return;
        m_IsShown = !m_IsShown;
        m_Internal.Active = true;
        m_ScaleInterp.Interpolate(m_IsShown ? 0 : 1, m_IsShown ? 1 : 0, ANIMATION_TIME, scale => m_Internal.LocalScale = new(scale), () => m_Internal.Active = m_IsShown,
            INTERPOLATE_TYPE_SIN_DECEL);
    }
}
