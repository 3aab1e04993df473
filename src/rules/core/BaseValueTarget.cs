using System.Numerics;

namespace Deffered;

/// <summary>A number with a stored and a displayed value. Each change must name its reason, for example a purchase.</summary>
public abstract class BaseValueTarget<T, TEnumTarget> : BaseNumber<T>, IValueInternalTarget<T, TEnumTarget>
    where T : struct, INumber<T>
{
    private protected BaseValueTarget(Func<T> onGet, Action<T> onSet, ValueRange<T> range) : base(onGet, onSet, range) { }

    public T pr_Value => Stored;

    public event dOnDefferedValueTargetChange<T, TEnumTarget>? ev_ChangeTarget;

    public void Inc(T value, TEnumTarget target, IReadOnlyDictionary<string, string>? additionalParams)
    {
        if (Change(m_Range.Inc(Stored, value, out var change), change))
            ev_ChangeTarget?.Invoke(change, target, true, additionalParams);
    }

    public void Dec(T value, TEnumTarget target, IReadOnlyDictionary<string, string>? additionalParams)
    {
        if (Change(m_Range.Dec(Stored, value, out var change), -change))
            ev_ChangeTarget?.Invoke(change, target, false, additionalParams);
    }
}

/// <summary>An integer, limited to a range, whose changes must name their reason.</summary>
public sealed class IntValueTarget<TEnumTarget>(Func<int> onGet, Action<int> onSet, int minValue, int maxValue)
    : BaseValueTarget<int, TEnumTarget>(onGet, onSet, new IntRange(minValue, maxValue));

/// <summary>A floating-point number, limited to a range, whose changes must name their reason.</summary>
public sealed class FloatValueTarget<TEnumTarget>(Func<float> onGet, Action<float> onSet, float minValue, float maxValue)
    : BaseValueTarget<float, TEnumTarget>(onGet, onSet, new FloatRange(minValue, maxValue));
