/// <summary>Slime or a net on a cell. A sequence of images shows how it spreads.</summary>
public sealed class VCell_Spread : VCell_Simple
{
    public Sprite?[] m_SequenceSprites = [];
    public SpriteRenderer m_SlimeSpr = null!;
    public float m_FrameTime;

    /// <summary>Number of alternative final images at the end of the sequence. The cell's position selects one, so that neighbours differ.</summary>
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
