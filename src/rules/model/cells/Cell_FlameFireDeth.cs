namespace GameModel;

/// <summary>What a dead flame leaves.</summary>
public sealed class Cell_FlameFireDeth() : Cell_FlameFireBase(eCell.FLAME_FIRE_DETH)
{
    protected override void Init_w() => Arm(Numbers.pr_LastFireCellLifeTime);
}
