namespace GameModel;

/// <summary>A card that its player may swipe, with the directions and what each is likely to do.</summary>
public interface IMovingCard
{
    ePlayer pr_Player { get; }
    int pr_Id { get; }
    eDir[] pr_Directions { get; }
    /// <summary>Parallel to <see cref="pr_Directions"/>.</summary>
    eMovingCardPotentialResult[] pr_MoveResults { get; }
}
