namespace GameModel;

/// <summary>The fire that a flame card leaves on each position from which it moves.</summary>
public sealed class Cell_FlameFireSimple() : Cell_FlameFireBase(eCell.FLAME_FIRE_SIMPLE)
{
    protected override void Init_w() => SetLiveSteps(Numbers.pr_FireCellLifeTime);
}
