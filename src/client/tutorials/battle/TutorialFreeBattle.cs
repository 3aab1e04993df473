/// <summary>In an automated test run, plays the battles that follow the last scripted one. Real players fight these battles without a script.</summary>
public sealed class TutorialFreeBattle : TutorialLevel
{
    protected override void OnInit() { }

    protected override void OnTurnStart(int move) => PlayAsRobot();
}
