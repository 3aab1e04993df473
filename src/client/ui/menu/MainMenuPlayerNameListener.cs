/// <summary>Shows the player's name on the label of the same object.</summary>
public sealed class MainMenuPlayerNameListener : Component
{
    Label m_SelfText = null!;

    protected override void OnCreated()
    {
        m_SelfText = Get<Label>()!;
        var user = MyProf.pr_User;
        Subscriptions.Add(() => user.ev_OnChangeName += OnChangeName, () => user.ev_OnChangeName -= OnChangeName);
        OnChangeName(user.pr_UserName);
    }

    void OnChangeName(string name) => m_SelfText.Text = name;
}
