namespace GameModel;

/// <summary>A card that its player may swipe, with the possible directions.</summary>
public interface IMovingCard
{
    ePlayer pr_Player { get; }
    int pr_Id { get; }
    eDir[] pr_Directions { get; }
    /// <summary>What a swipe would probably do, for each entry of <see cref="pr_Directions"/>.</summary>
    eMovingCardPotentialResult[] pr_MoveResults { get; }
}

/// <summary>A card that its player may swipe, with the possible directions.</summary>
public sealed class MovingCard(int id, ePlayer player, eDir[] directions, eMovingCardPotentialResult[] moveResults) : IMovingCard
{
    public ePlayer pr_Player => player;
    public int pr_Id => id;
    public eDir[] pr_Directions => directions;
    public eMovingCardPotentialResult[] pr_MoveResults => moveResults;
}
