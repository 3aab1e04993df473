/// <summary>Slime or a net, which spreads picture by picture.</summary>
public sealed class VCell_Spread : VCell_Simple
{
    public Sprite?[] m_SequenceSprites = [];
    public SpriteRenderer m_SlimeSpr = null!;
    public float m_FrameTime;

    /// <summary>So many at the end are one each for different places, so that neighbours differ.</summary>
    public int m_FinishCount = 1;

    protected override void OnCreate(bool isImmediatly)
    {
        if (isImmediatly)
            SetFinishSpr();
        else
            FrameSequence.Play(this, m_SlimeSpr, m_SequenceSprites.AsMemory(..^m_FinishCount), m_FrameTime, SetFinishSpr);
    }

    void SetFinishSpr() => m_SlimeSpr.Sprite = m_SequenceSprites[^(m_FinishCount - (pr_X + 5 * pr_Y) % m_FinishCount)];
}
