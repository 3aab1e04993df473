/// <summary>Hint card that points at the fuse, which burns down while the player thinks.</summary>
public sealed class TutorialFuse() : TutorialTapCard("TUTORIAL_FUSE", 1)
{
    protected override void OnCanClose() => TutorialRoboTest.Inst?.RunAfterTime(null, Close, 3);
}
