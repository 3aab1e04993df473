namespace GameModel;

/// <summary>Takes the next hit, whatever it is, in the card's place.</summary>
public sealed class BS_WaterElementalShield() : Restraint(s_Locks)
{
    static readonly SoulLocks s_Locks = new(eCardSoulModifierMode.INFINITY) { pr_Damage = SoulLocks.AllDamage };

    public void Init()
    {
        Enable_w();
        SendLiveTurns();
    }

    /// <summary>-1 tells observers that no turn ends it.</summary>
    void SendLiveTurns() => pr_Events.UpdateLiveSteps(GetId(), -1);

    /// <summary>Who joins late sees its mark too.</summary>
    protected override void OnEventSimulateStaticCreation_w()
    {
        base.OnEventSimulateStaticCreation_w();
        SendLiveTurns();
    }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType == eTurnCommand.END_PLAYER_TURN)
            SendLiveTurns();
    }

    protected override void OnPlayerTakeDamage_w(float damage, ICard? card)
    {
        pr_Events.OnWaterElementalShieldBroken(GetId());
        Dispose();
    }
}
