/// <summary>A progress bar that is divided into parts. The same increase of the value can fill more of the bar in one part than in another.</summary>
public interface ICompositeProgress
{
    void ClearValues();

    /// <summary>Sets how much of the bar is filled at this value. The values must be added in ascending order.</summary>
    void PushValue(int nextVal, float fillProgress);

    void Fill(int val);
}

/// <summary>A progress bar whose fill is interpolated linearly between given points.</summary>
public sealed class CompositeProgress : Component, ICompositeProgress
{
    readonly List<(int Key, float Fill)> m_Values = [];
    Image? m_SelfImage;

    Image? pr_SelfImage
    {
        get
        {
            m_SelfImage ??= Get<Image>();
            Assert.Check(m_SelfImage is not null, "CompositeProgress.pr_SelfImage: m_SelfImage == null");
            return m_SelfImage;
        }
    }

    public void ClearValues() => m_Values.Clear();
    public void PushValue(int nextVal, float fillProgress) => m_Values.Add((nextVal, fillProgress));

    public void Fill(int val)
    {
        if (m_Values.Count > 0 && pr_SelfImage is { } image)
            image.Fill = GetFill(val);
    }

    float GetFill(int val)
    {
        if (val < 0)
            return 0;
        if (val >= m_Values[^1].Key)
            return m_Values[^1].Fill;
        var next = m_Values.FindIndex(p => p.Key > val);
        var (fromKey, fromFill) = next == 0 ? (0, 0) : m_Values[next - 1];
        return Interpolations.linearInterpolate(fromFill, m_Values[next].Fill, (val - fromKey) / (float)(m_Values[next].Key - fromKey));
    }
}
