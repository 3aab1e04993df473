namespace GameModel;

/// <summary>
/// Lets the special cells act, one after the other, until none of them has anything left to do. Then does the same with the cards.
/// One pass is not enough, because the action of one object can cause further actions of others.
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
