namespace ZORIZ;

/// <summary>Draws the slots of a range in random order, each once in a cycle.</summary>
public sealed class RandomGeneratorUniform
{
    readonly int m_MinValue;
    readonly int m_MaxValue;

    // True while the slot has not been drawn in this cycle.
    readonly List<bool> m_GeneratorList = [];

    public RandomGeneratorUniform(int minValue, int maxValue)
    {
        Assert.Check(minValue < maxValue, "Incorrect behavior");
        (m_MinValue, m_MaxValue) = (minValue, maxValue);
        m_GeneratorList.AddRange(Enumerable.Repeat(true, Math.Max(0, GetRange())));
    }

    public int GetRange() => m_MaxValue - m_MinValue;

    public bool IsRangeExist() => m_GeneratorList.Contains(true);

    public void RestoreGeneratorList()
    {
        for (var i = 0; i < m_GeneratorList.Count; i++)
            m_GeneratorList[i] = true;
    }

    /// <summary>A slot from 0 to the range - 1; the lower bound is the caller's to add.</summary>
    public int Rand() => GetRand();

    public int GetRand()
    {
        if (m_GeneratorList.Count == 0)
        {
            Assert.Check(false, "Incorrect behavior");
            return 0;
        }
        if (!IsRangeExist())
            RestoreGeneratorList();
        int slot;
        do
            slot = Random.Shared.Next(m_GeneratorList.Count);
        while (!m_GeneratorList[slot]);
        m_GeneratorList[slot] = false;
        return slot;
    }
}
