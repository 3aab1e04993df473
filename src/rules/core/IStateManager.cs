namespace PatternState;

public interface IStateManager<TEnumState, TContext, TState>
    where TContext : IStateContext
    where TState : State<TEnumState, TContext, TState>
{
    /// <summary>Always leaves the current state and enters the next, also when both have one id.</summary>
    void ChangeState(TState nextState);

    TContext GetContext();
    TState GetCurrentState();
    event Action<TEnumState> ev_OnChangeState;
}
