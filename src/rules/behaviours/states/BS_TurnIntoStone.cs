namespace GameModel;

/// <summary>Lets the card leave a stone behind if it dies before the end of the current move.</summary>
public sealed class BS_TurnIntoStone : Bloodsucker
{
    public override bool pr_IsTransient => true;

    public void Init() => MyCard.TurnIntoStoneAfterDeath();

    protected override IterResult EndMainSimulationIteration_w()
    {
        MyCard.CancelTurnIntoStoneAfterDeath();
        Dispose();
        return IterConst.SOME_WORK;
    }
}
