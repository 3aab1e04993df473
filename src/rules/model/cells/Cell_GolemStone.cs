namespace GameModel;

/// <summary>A stone that blocks its position: no card can be created there or move there. Not used: the rules never create one.</summary>
public sealed class Cell_GolemStone() : Cell(eCell.GOLEM_STONE, false)
{
    protected override float pr_DefaultDamage => 0;
    protected override bool IsCanAddCard_w() => false;
    protected override bool IsCanMoveToMe_w(ICard card) => false;
}
