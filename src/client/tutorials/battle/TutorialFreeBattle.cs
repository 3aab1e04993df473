/// <summary>Plays further battles after the last scripted one in an automated test run. Real players fight them without a script.</summary>
public sealed class TutorialFreeBattle : TutorialLevel
{
    protected override void OnInit() { }

    protected override void OnTurnStart(int move) => PlayAsRobot();
}
