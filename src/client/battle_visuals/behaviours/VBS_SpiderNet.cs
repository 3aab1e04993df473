/// <summary>Shows that a card is caught in a spider's net, which falls over the card.</summary>
public sealed class VBS_SpiderNet : VBS_Plain
{
    const float ANIM_FRAME_TIME = 0.08f;

    public Sprite?[] m_SequenceSprites = [];
    public SpriteRenderer m_SlimeSpr = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        FrameSequence.Play(this, m_SlimeSpr, m_SequenceSprites, ANIM_FRAME_TIME, null);
    }
}
