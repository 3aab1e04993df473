namespace GameModel;

public sealed class MovingCard(int id, ePlayer player, eDir[] directions, eMovingCardPotentialResult[] moveResults) : IMovingCard
{
    public ePlayer pr_Player => player;
    public int pr_Id => id;
    public eDir[] pr_Directions => directions;
    public eMovingCardPotentialResult[] pr_MoveResults => moveResults;
}
