namespace GameModel;

/// <summary>
/// Announces the end of the player's turn. If a side has room for more cards on the field, the command first pauses for one
/// iteration. The command is skipped if the player's turn continues.
/// </summary>
public sealed class TurnCommand_endPlayerTurn() : TurnCommand(eTurnCommand.END_PLAYER_TURN, eServerLogicProfilerStage.MODEL_TURN_CMD_END_PLAYER_TURN)
{
    enum eState
    {
        LOGIC,
        COMPLETE,
        ANNOUNCED,
    }

    eState m_State;

    protected override bool IsNeedToExecute_w() => GetTurnContext().pr_IsEndUserTurn;

    protected override eTurnCommandResult Execute_w()
    {
        if (m_State == eState.LOGIC)
        {
            m_State = eState.COMPLETE;
            if (IsShortOfCards(ePlayer.PLAYER_1) || IsShortOfCards(ePlayer.PLAYER_2))
                return eTurnCommandResult.SOME_WORK;
        }
        // The command continues while objects on the field still act, but it must announce the end of the turn only once.
        if (m_State == eState.COMPLETE)
        {
            m_State = eState.ANNOUNCED;
            pr_Events.OnPlayerTurnEnd(pr_TurnPlayer);
            GetModelContext().pr_BattleQuestsManager.OnPlayerTurnEnd(pr_TurnPlayer);
        }
        return eTurnCommandResult.DO_NOTHING;
    }

    bool IsShortOfCards(ePlayer player) =>
        GetModelContext().GetPlayerStack(player).GetCardsOnFieldCount() < GetModelContext().GetFieldData().GetMaxCardOnFieldForPlayer(player);
}
