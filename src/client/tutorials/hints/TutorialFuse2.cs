/// <summary>Hint card that shows what happens when the fuse has burnt down: the player's own cards are damaged.</summary>
public sealed class TutorialFuse2() : TutorialTapCard("TUTORIAL_FUSE2", 1)
{
    protected override void OnCanClose() => TutorialRoboTest.Inst?.RunAfterTime(null, Close, 3);
}
