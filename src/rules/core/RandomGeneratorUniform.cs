namespace ZORIZ;

/// <summary>Draws the numbers of a range in random order, in rounds: each number is drawn once before any is repeated.</summary>
public sealed class RandomGeneratorUniform
{
    readonly int m_MinValue;
    readonly int m_MaxValue;

    // For each number: true if it was not drawn yet in the current round.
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

    /// <summary>Returns a number from 0 to the size of the range - 1. The caller must add the range's lower limit.</summary>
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
