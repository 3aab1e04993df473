/// <summary>Nothing interrupts a tutorial.</summary>
public sealed class NoConnectionOnTutorial : Component
{
    const string ID = "TUTORIAL";

    protected override void OnCreated()
    {
        if (ProfileManager.Inst is not null && !TutorialUtility.IsComplete)
            NoConnectionIcon.Inst?.AddUnactiveObj(new(ID));
    }

    // Also when the tutorial was won meanwhile.
    protected override void OnDestroyed() => NoConnectionIcon.Inst?.RemoveUnactiveObj(ID);
}
