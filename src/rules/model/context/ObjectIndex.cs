namespace GameModel;

/// <summary>The objects of one kind in a snapshot. They refer to each other by their places here, -1 for none.</summary>
public sealed class ObjectIndex<T>(string owner) where T : class
{
    readonly List<T?> m_Objects = [];
    readonly Dictionary<T, int> m_Indexes = new(ReferenceEqualityComparer.Instance);

    public int pr_Count => m_Objects.Count;

    /// <summary>A place without an object keeps the indexes right.</summary>
    public void Add(T? obj)
    {
        if (obj is null || m_Indexes.TryAdd(obj, m_Objects.Count))
            m_Objects.Add(obj);
    }

    public int IndexOf(T? obj) => obj is not null && m_Indexes.TryGetValue(obj, out var index) ? index : -1;

    public T? At(int index)
    {
        if (index == -1)
            return null;
        var isKnown = (uint)index < (uint)m_Objects.Count;
        Assert.Check(isKnown, $"{owner}: incorrect index {index}");
        return isKnown ? m_Objects[index] : null;
    }

    /// <summary>Writing an object may add those it refers to.</summary>
    public void Write(NetArray to, Func<T, NetMessage> serialize)
    {
        for (var i = 0; i < m_Objects.Count; i++)
            to.Add(serialize(m_Objects[i]!));
    }

    /// <summary>Makes the objects; they get their data when all of them exist.</summary>
    public void Read(NetArray? from, Func<NetMessage, T?> create)
    {
        foreach (var value in from ?? NetMessage.CreateArray())
            Add(value.ToNetMessage() is { } msg ? create(msg) : null);
    }

    public void ForEach(Action<T> action)
    {
        foreach (var obj in m_Objects)
            if (obj is not null)
                action(obj);
    }
}
