/// <summary>Shows what happens when the fuse has burnt down.</summary>
public sealed class TutorialFuse2() : TutorialTapCard("TUTORIAL_FUSE2", 1)
{
    protected override void OnCanClose() => TutorialRoboTest.Inst?.RunAfterTime(null, Close, 3);
}
