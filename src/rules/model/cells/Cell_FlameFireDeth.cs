namespace GameModel;

/// <summary>The fire that a flame card leaves where it dies.</summary>
public sealed class Cell_FlameFireDeth() : Cell_FlameFireBase(eCell.FLAME_FIRE_DETH)
{
    protected override void Init_w() => SetLiveSteps(Numbers.pr_LastFireCellLifeTime);
}
