namespace GameModel;

/// <summary>Executes the player's ultimate, if his mana is full.</summary>
public sealed class TurnCommand_useUltimates() : TurnCommand(eTurnCommand.USE_ULTIMATES, eServerLogicProfilerStage.MODEL_TURN_CMD_USE_ULTIMATES)
{
    IUltimate? m_Ultimate;
    bool m_IsStartUltSended;

    protected override void Start_w()
    {
        var mana = GetModelContext().GetManaContainerWrite(pr_TurnPlayer);
        if (!mana.IsManaFull())
            return;
        GetModelContext().pr_HolidayEventsManager.OnCmdUltStart();
        m_Ultimate = GetModelContext().CreateUltimate(pr_TurnPlayer);
        mana.UseAllMana();
        GetModelContext().pr_BattleQuestsManager.OnUseUltimate(pr_TurnPlayer);
    }

    protected override eTurnCommandResult Execute_w()
    {
        if (m_Ultimate is null)
            return eTurnCommandResult.DO_NOTHING;
        var result = m_Ultimate.TryToDoSomething();
        var events = GetModelContext().GetExternalEventManager().GetInterface<IUltimatesEventsWrite>();
        if (result == eTurnCommandResult.DO_NOTHING)
        {
            events.OnEndUltimate(pr_TurnPlayer, m_Ultimate.pr_Type);
            // The command continues while objects on the field still act, but the ultimate has ended.
            m_Ultimate = null;
        }
        else if (!m_IsStartUltSended)
        {
            m_IsStartUltSended = true;
            events.OnStartUltimate(pr_TurnPlayer, m_Ultimate.pr_Type);
        }
        return result;
    }

    protected override void End_w() => GetModelContext().pr_HolidayEventsManager.OnCmdUltEnd();
}
