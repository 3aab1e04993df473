namespace GameModel;

/// <summary>The base of what strengthens or weakens a card's attack.</summary>
public abstract class AttackChange : TimedChange
{
    public void Destroy() => Dispose();

    /// <summary>Answers by how much the attack has grown.</summary>
    protected float Multiply(float coef)
    {
        var soul = GetCardSoul();
        var before = soul.GetCurrentAttackStrength();
        soul.PushAttackMulCoef(GetId(), coef);
        return soul.GetCurrentAttackStrength() - before;
    }

    protected override void Disable_w() => GetCardSoul().PopAttackMulCoef(GetId());

    protected override void OnTurnCounted_w() => SendLiveTurns();

    /// <summary>Who joins late sees its mark too.</summary>
    protected override void OnEventSimulateStaticCreation_w()
    {
        base.OnEventSimulateStaticCreation_w();
        SendLiveTurns();
    }
}
