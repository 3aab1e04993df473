public interface IRateUsMediator
{
    /// <summary>Asks now, and remembers nothing.</summary>
    void Show();

    /// <summary>A happy player is asked sooner.</summary>
    void MarkBattleWinAction();
}
