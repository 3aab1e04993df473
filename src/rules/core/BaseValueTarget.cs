using System.Numerics;

namespace Deffered;

public abstract class BaseValueTarget<T, TEnumTarget> : BaseNumber<T>, IValueInternalTarget<T, TEnumTarget>
    where T : struct, INumber<T>
{
    private protected BaseValueTarget(Func<T> onGet, Action<T> onSet, ValueRange<T> range) : base(onGet, onSet, range) { }

    public T pr_Value => Stored;

    public event dOnDefferedValueTargetChange<T, TEnumTarget>? ev_ChangeTarget;

    public void Inc(T value, TEnumTarget target, IReadOnlyDictionary<string, string>? additionalParams)
    {
        if (Change(m_Range.Inc(Stored, value, out var moved), moved))
            ev_ChangeTarget?.Invoke(moved, target, true, additionalParams);
    }

    public void Dec(T value, TEnumTarget target, IReadOnlyDictionary<string, string>? additionalParams)
    {
        if (Change(m_Range.Dec(Stored, value, out var moved), -moved))
            ev_ChangeTarget?.Invoke(moved, target, false, additionalParams);
    }
}

public sealed class IntValueTarget<TEnumTarget>(Func<int> onGet, Action<int> onSet, int minValue, int maxValue)
    : BaseValueTarget<int, TEnumTarget>(onGet, onSet, new IntRange(minValue, maxValue));

public sealed class FloatValueTarget<TEnumTarget>(Func<float> onGet, Action<float> onSet, float minValue, float maxValue)
    : BaseValueTarget<float, TEnumTarget>(onGet, onSet, new FloatRange(minValue, maxValue));
