namespace GameModel;

/// <summary>Lets the cards act at the start of a player's turn, one after the other, beginning with those of this player.</summary>
public sealed class TurnCommand_startPlayerTurn() : TurnCommand(eTurnCommand.START_PLAYER_TURN, eServerLogicProfilerStage.MODEL_TURN_CMD_START_PLAYER_TURN)
{
    ISerialCardsCalls m_CallsObj = null!;

    protected override void Start_w()
    {
        GetModelContext().pr_HolidayEventsManager.OnPlayerTurnStart();
        m_CallsObj = new SerialCardsCalls(static card => card.StartPlayerTurnIteration(), GetTurnContext(), GetModelContext());
    }

    protected override eTurnCommandResult Execute_w() => m_CallsObj.Call();
}
