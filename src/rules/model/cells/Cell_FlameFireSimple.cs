namespace GameModel;

/// <summary>The trail of a flame.</summary>
public sealed class Cell_FlameFireSimple() : Cell_FlameFireBase(eCell.FLAME_FIRE_SIMPLE)
{
    protected override void Init_w() => Arm(Numbers.pr_FireCellLifeTime);
}
