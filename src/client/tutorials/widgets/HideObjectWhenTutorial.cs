/// <summary>Its object is there only after the tutorials.</summary>
public sealed class HideObjectWhenTutorial : TutorialEndListener
{
    protected override void OnStart()
    {
        if (IsComplete)
        {
            Destroy();
            return;
        }
        ListenForEnd();
        Object.Active = false;
    }

    protected override void OnTutorialComplete()
    {
        Object.Active = true;
        Destroy();
    }
}
