namespace GameModel;

/// <summary>Announces the start of a player's turn and pauses for an iteration.</summary>
public sealed class TurnCommand_startPlayerTurnPause() : TurnCommand(eTurnCommand.START_PLAYER_TURN_PAUSE, eServerLogicProfilerStage.MODEL_TURN_CMD_START_PLAYER_TURN_PAUSE)
{
    bool m_IsDone;

    protected override void Start_w()
    {
        var player = pr_TurnPlayer;
        Assert.Check(Player.IsPlayer(player), $"TurnCommand_startPlayerTurnPause.Start_w: incorrect player {player}");
        pr_Events.OnPlayerTurnStart(player);
        GetModelContext().pr_BattleQuestsManager.OnPlayerTurnStart(player);
    }

    protected override eTurnCommandResult Execute_w()
    {
        if (m_IsDone)
            return eTurnCommandResult.DO_NOTHING;
        m_IsDone = true;
        return eTurnCommandResult.SOME_WORK;
    }
}
