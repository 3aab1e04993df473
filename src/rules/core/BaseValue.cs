using System.Numerics;

namespace Deffered;

/// <summary>A number with a stored and a displayed value. The stored value can be set, increased and decreased.</summary>
public abstract class BaseValue<T> : BaseNumber<T>, IValueInternal<T> where T : struct, INumber<T>
{
    private protected BaseValue(Func<T> onGet, Action<T> onSet, ValueRange<T> range) : base(onGet, onSet, range) { }

    public T pr_Value
    {
        get => Stored;
        set
        {
            value = m_Range.Normalize(value);
            Change(value, value - Stored);
        }
    }

    public void Inc(T value) => Change(m_Range.Inc(Stored, value, out var change), change);

    public void Dec(T value) => Change(m_Range.Dec(Stored, value, out var change), -change);
}

/// <summary>An integer that is limited to a range. Its displayed value can change later than the stored one, for example after an animation.</summary>
public sealed class IntValue(Func<int> onGet, Action<int> onSet, int minValue, int maxValue)
    : BaseValue<int>(onGet, onSet, new IntRange(minValue, maxValue));

/// <summary>A floating-point number that is limited to a range. Its displayed value can change later than the stored one, for example after an animation.</summary>
public sealed class FloatValue(Func<float> onGet, Action<float> onSet, float minValue, float maxValue)
    : BaseValue<float>(onGet, onSet, new FloatRange(minValue, maxValue));
