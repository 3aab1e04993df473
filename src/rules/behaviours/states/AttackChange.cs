namespace GameModel;

/// <summary>Base class of effects that strengthen or weaken a card's attack.</summary>
public abstract class AttackChange : TimedChange
{
    public void Destroy() => Dispose();

    /// <summary>Multiplies the card's attack strength and returns the difference.</summary>
    protected float Multiply(float coef)
    {
        var soul = GetCardSoul();
        var before = soul.GetCurrentAttackStrength();
        soul.PushAttackMulCoef(GetId(), coef);
        return soul.GetCurrentAttackStrength() - before;
    }

    protected override void Disable_w() => GetCardSoul().PopAttackMulCoef(GetId());

    protected override void OnTurnCounted_w() => SendLiveTurns();

    /// <summary>Sends the creation event again. Then sends the number of remaining turns, because the creation event doesn't contain it.</summary>
    protected override void OnEventSimulateStaticCreation_w()
    {
        base.OnEventSimulateStaticCreation_w();
        SendLiveTurns();
    }
}
