public interface IRateUsMediator
{
    /// <summary>A happy player is asked sooner.</summary>
    void MarkBattleWinAction();
}

/// <summary>Asks for a rating of the game. Nobody does yet.</summary>
public static class RateUsMediator
{
    public static IRateUsMediator? Inst => null;
}
