/// <summary>Who wins more battles than the tutorial has plays on without a script; a run without a player needs one.</summary>
public sealed class TutorialFreeBattle : TutorialLevel
{
    protected override void OnInit() { }

    protected override void OnTurnStart(int move) => AutoPlay();
}
