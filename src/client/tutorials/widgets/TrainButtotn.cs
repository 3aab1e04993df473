/// <summary>Training comes after the tutorials.</summary>
public sealed class TrainButtotn : TutorialEndListener
{
    protected override void OnCreated()
    {
        if (IsComplete)
            return;
        Object.Active = false;
        ListenForEnd();
    }

    protected override void OnTutorialComplete() => Object.Active = true;
}
