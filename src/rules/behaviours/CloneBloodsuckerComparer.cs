namespace GameModel;

/// <summary>Finds the clone of a card effect while a model is being copied.</summary>
public interface ICloneBloodsuckerComparer
{
    /// <summary>Returns the clone of a card effect; null if there is no effect, or if it was not cloned.</summary>
    T? GetNewSucker<T>(IBloodsucker? oldBloodsucker) where T : class;

    /// <summary>Returns the clones of several card effects. Effects that were not cloned are left out.</summary>
    T[] GetNewSuckers<T>(T[] oldBloodsuckers) where T : class, IBloodsucker =>
        oldBloodsuckers.Length == 0 ? oldBloodsuckers : [.. oldBloodsuckers.Select(GetNewSucker<T>).OfType<T>()];
}

/// <summary>Records the clones of card effects while a model is being copied.</summary>
public sealed class CloneBloodsuckerComparer : ICloneBloodsuckerComparer
{
    readonly Dictionary<IBloodsucker, IBloodsucker> m_Dict = new(ReferenceEqualityComparer.Instance);

    public void Push(IBloodsucker oldSucker, IBloodsucker newSucker) => m_Dict[oldSucker] = newSucker;

    public T? GetNewSucker<T>(IBloodsucker? oldBloodsucker) where T : class =>
        oldBloodsucker is not null && m_Dict.TryGetValue(oldBloodsucker, out var clone) ? clone as T : null;
}
