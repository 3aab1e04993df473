public sealed class MainMenuPlayerNameListener : Component
{
    Label m_SelfText = null!;
    IProfilerUserRead m_User = null!;

    protected override void OnCreated()
    {
        m_SelfText = Get<Label>()!;
        m_User = MyProf.pr_User;
        m_User.ev_OnChangeName += OnChangeName;
        OnChangeName(m_User.pr_UserName);
    }

    protected override void OnDestroyed() => m_User.ev_OnChangeName -= OnChangeName;

    void OnChangeName(string name) => m_SelfText.Text = name;
}
