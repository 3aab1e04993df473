namespace GameModel;

/// <summary>
/// Passes over all cells until one of them finds no work at all, then the same over all cards: the work of one object
/// may give another one something to do.
/// </summary>
public sealed class MultipleSerialCardsCalls(Func<Card, eTurnCommandResult> strategyCard, Func<Cell, eTurnCommandResult> strategyCell, ITurnContext turnContext, IModelContext_forCommands modelContext) : ISerialCardsCalls
{
    readonly SerialCellsCall m_SerialCellsCall = new(strategyCell, turnContext, modelContext);
    SerialCardsCalls? m_SerialCardsCalls;

    public eTurnCommandResult Call()
    {
        if (m_SerialCardsCalls is null)
        {
            if (CallTwice(m_SerialCellsCall) == eTurnCommandResult.SOME_WORK)
                return eTurnCommandResult.SOME_WORK;
            m_SerialCardsCalls = new(strategyCard, turnContext, modelContext);
        }
        return CallTwice(m_SerialCardsCalls);
    }

    static eTurnCommandResult CallTwice<T>(SerialCalls<T> calls) where T : class
    {
        if (calls.Call() == eTurnCommandResult.SOME_WORK)
            return eTurnCommandResult.SOME_WORK;
        calls.Restart();
        return calls.Call();
    }
}
