using Quillmark.Engine;

/// <summary>Holds the arena that the next battle is fought in.</summary>
public sealed class BackgroundRes : Component
{
    const float SCALE = 1.25f;

    static readonly SceneSlot<BackgroundRes> m_Inst = new();

    public BackgroundObj m_BackgroundObj = null!;

    public static BackgroundObj Create(SceneObject parent)
    {
        var background = m_Inst.Current!.m_BackgroundObj.Copy(parent);
        background.Object.LocalPosition = default;
        background.Object.LocalScale = new(SCALE);
        return background;
    }

    protected override void OnCreated()
    {
        Assert.Check(m_Inst.Current is null, "BackgroundRes.Awake: m_Inst != null");
        if (m_Inst.Current is { } old)
            m_Inst.Release(old);
        m_Inst.TryTake(this);
    }

    protected override void OnDestroyed() => m_Inst.Release(this);
}
