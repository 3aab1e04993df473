/// <summary>Its object is there only until the tutorials end.</summary>
public sealed class ShowObjectWhenTutorial : TutorialEndListener
{
    protected override void OnStart()
    {
        if (IsComplete)
        {
            OnTutorialComplete();
            return;
        }
        Object.Active = true;
        ListenForEnd();
    }

    protected override void OnTutorialComplete()
    {
        Object.Active = false;
        Destroy();
    }
}
