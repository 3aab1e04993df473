using System.Numerics;

namespace Deffered;

/// <summary>
/// A number of the profile, such as the gold, with a stored and a displayed value. Each change of the stored value also changes
/// the displayed one. A lock can delay this, for example until an animation ends.
/// </summary>
public abstract class BaseNumber<T> : IValueRead<T>, IDefferedValue<T>, IDefferedLocker where T : struct, INumber<T>
{
    readonly Func<T> m_OnGet;
    readonly Action<T> m_OnSet;
    readonly DefferedCall m_DC = new();
    T m_DisplayedValue;
    dOnDefferedValueChange<T>? m_OnChangeDisplayed;
    dOnDefferedValueChange<T>? m_OnChangeValue;

    private protected readonly ValueRange<T> m_Range;

    private protected BaseNumber(Func<T> onGet, Action<T> onSet, ValueRange<T> range)
    {
        (m_OnGet, m_OnSet, m_Range) = (onGet, onSet, range);
        m_DisplayedValue = onGet();
    }

    public IDefferedValue<T> pr_Deffered => this;

    T IValueRead<T>.pr_Value => Stored;
    T IDefferedValue<T>.pr_Value => m_DisplayedValue;

    event dOnDefferedValueChange<T> IValueRead<T>.ev_Change
    {
        add => m_OnChangeValue += value;
        remove => m_OnChangeValue -= value;
    }

    event dOnDefferedValueChange<T> IDefferedValue<T>.ev_Change
    {
        add => m_OnChangeDisplayed += value;
        remove => m_OnChangeDisplayed -= value;
    }

    public void PushLocker(string id) => m_DC.PushLocker(id);
    public void PopLocker(string id) => m_DC.PopLocker(id);
    public void PopOnlyLocker(string id) => m_DC.PopOnlyLocker(id);

    private protected T Stored => m_OnGet();

    /// <summary>Stores the new value. Returns false if it is equal to the old one.</summary>
    /// <param name="change">Difference between the new and the old value.</param>
    private protected bool Change(T value, T change)
    {
        if (T.IsZero(change))
            return false;
        m_OnSet(value);
        m_OnChangeValue?.Invoke(value);
        ChangeDisplayed(change);
        return true;
    }

    /// <summary>Adds <paramref name="change"/> to the displayed value, after the stored value has changed without this object.</summary>
    public void AdjustDisplayed(T change)
    {
        if (!T.IsZero(change))
            ChangeDisplayed(change);
    }

    void ChangeDisplayed(T by)
    {
        if (m_DC.IsLock())
        {
            m_DC.Push(new DefferedMethod<T>(ChangeDisplayed, by));
            return;
        }
        m_DisplayedValue += by;
        m_OnChangeDisplayed?.Invoke(m_DisplayedValue);
    }
}
