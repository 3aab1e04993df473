using System.Numerics;
using Quillmark.Engine;
using ZORIZ;

/// <summary>The level at the upper edge: experience flies to it, and it counts up to what arrives.</summary>
public sealed class UserLvlPanel : LevelXPProgress
{
    const float INTERP_TIME = 0.3f;

    static readonly SceneSlot<UserLvlPanel> m_Inst = new();

    readonly CoroutineInterpolator m_XpNumInterp;
    int m_LastXp = -1;

    public UserLvlPanel() => m_XpNumInterp = new(this);

    public static bool TryToGetPosition(out Vector2 pos)
    {
        pos = m_Inst.Current?.m_XPIcon.Object.World.Translation ?? default;
        return m_Inst.Current is not null;
    }

    protected override void OnCreated()
    {
        Assert.Check(m_Inst.TryTake(this), "");
        base.OnCreated();
        StringManager.GetInst().OnChangeLanguage_add(OnChangeLanguage);
    }

    // What came while nobody could see it is not counted up.
    protected override void OnEnabled() => UpdateAll();

    protected override void OnDestroyed()
    {
        m_Inst.Release(this);
        base.OnDestroyed();
        StringManager.GetInst().OnChangeLanguage_del(OnChangeLanguage);
    }

    protected override void OnXpChange(int xp, int need)
    {
        m_XpNumInterp.Skip();
        if (need < 1)
        {
            m_LastXp = 0;
            m_ProgressValue.Text = StringManager.GetInst().GetString("COLLECTIONS_MAX_LVL");
            m_ProgressImage.Fill = 1;
        }
        else if (IsLive)
        {
            m_XpNumInterp.Interpolate(m_LastXp, xp, m_LastXp >= 0 && xp > m_LastXp ? INTERP_TIME : 0, shown =>
            {
                m_LastXp = (int)shown;
                Show(m_LastXp, need);
            }, null, Interpolations.eInterpolation.INTERPOLATE_TYPE_LINEAR);
        }
    }

    void OnChangeLanguage(string language) => UpdateAll();
}
