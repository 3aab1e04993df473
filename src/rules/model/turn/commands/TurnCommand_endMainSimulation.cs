namespace GameModel;

/// <summary>
/// The phase for everything that must wait until all moves are over, such as the explosion of a mine. First the special cells
/// act, one after the other, and then the cards.
/// </summary>
public sealed class TurnCommand_endMainSimulation() : TurnCommand(eTurnCommand.END_MAIN_SIMULATION, eServerLogicProfilerStage.MODEL_TURN_CMD_END_MAIN_SIMULATION)
{
    ISerialCardsCalls m_CallsObj = null!;

    protected override void Start_w() =>
        m_CallsObj = new MultipleSerialCardsCalls(static card => card.EndMainSimulationIteration(), static cell => cell.EndMainSimulationIteration(), GetTurnContext(), GetModelContext());

    protected override eTurnCommandResult Execute_w() => m_CallsObj.Call();
}
