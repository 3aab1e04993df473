namespace Deffered;

/// <summary>
/// A state of the profile, such as the current step of the tutorial, with a stored and a displayed value. A lock can delay
/// changes of the displayed value.
/// </summary>
public abstract class BaseState<T> : IStateInternal<T>, IDefferedState<T>
{
    readonly DefferedCall m_DC = new();
    T m_DefferedState;
    dOnDefferedStateChange<T>? m_OnChangeDefferedState;
    dOnDefferedStateChange<T>? m_OnChangeState;
    readonly Func<T> m_OnGet;
    readonly Action<T> m_OnSet;

    protected BaseState(Func<T> onGet, Action<T> onSet)
    {
        (m_OnGet, m_OnSet) = (onGet, onSet);
        m_DefferedState = onGet();
    }

    public IDefferedState<T> pr_Deffered => this;

    public T pr_State
    {
        get => m_OnGet();
        set
        {
            if (IsEqual(pr_State, value))
                return;
            m_OnSet(value);
            m_OnChangeState?.Invoke(value);
            SetDeffered(value);
        }
    }

    T IDefferedState<T>.pr_State => m_DefferedState;

    event dOnDefferedStateChange<T> IStateRead<T>.ev_Change
    {
        add => m_OnChangeState += value;
        remove => m_OnChangeState -= value;
    }

    event dOnDefferedStateChange<T> IDefferedState<T>.ev_Change
    {
        add => m_OnChangeDefferedState += value;
        remove => m_OnChangeDefferedState -= value;
    }

    public void PushLocker(string id) => m_DC.PushLocker(id);

    public void PopLocker(string id)
    {
        m_DC.PopLocker(id);
        // If a later lock was released before this one, the call above may have displayed an older state again.
        if (!m_DC.IsLock() && !IsEqual(m_DefferedState, pr_State))
            SetDeffered(pr_State);
    }

    protected abstract bool IsEqual(T a, T b);

    void SetDeffered(T state)
    {
        if (m_DC.IsLock())
        {
            m_DC.Push(new DefferedMethod<T>(SetDeffered, state));
            return;
        }
        m_DefferedState = state;
        m_OnChangeDefferedState?.Invoke(state);
    }
}

/// <summary>An enum value with a stored and a displayed state.</summary>
public sealed class EnumState<TEnum>(Func<TEnum> onGet, Action<TEnum> onSet) : BaseState<TEnum>(onGet, onSet)
    where TEnum : struct, Enum
{
    protected override bool IsEqual(TEnum a, TEnum b) => EqualityComparer<TEnum>.Default.Equals(a, b);
}
