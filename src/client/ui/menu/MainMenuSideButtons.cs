/// <summary>Hides most of the side buttons until the tutorials are complete.</summary>
public sealed class MainMenuSideButtons : Component
{
    public SceneObject m_Internal = null!;

    protected override void OnCreated()
    {
        var tutorial = MyProf.pr_Tutorial.pr_State.pr_Deffered;
        if (tutorial.pr_State == eTutorialState.COMPLETE)
            return;
        m_Internal!.Active = false;
        Subscriptions.Add(() => tutorial.ev_Change += OnChangeState, () => tutorial.ev_Change -= OnChangeState);
    }

    void OnChangeState(eTutorialState state)
    {
        if (state == eTutorialState.COMPLETE)
            m_Internal.Active = true;
    }
}
