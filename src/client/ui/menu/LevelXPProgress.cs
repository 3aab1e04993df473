using System.Globalization;
using System.Numerics;
using Prof;
using ProfConfig;
using Quillmark.Engine;
using ZORIZ;

/// <summary>The player's level, and how far the next one is.</summary>
public sealed class LevelXPProgress : Component
{
    static readonly SceneSlot<LevelXPProgress> m_Inst = new();

    public Image m_ProgressImage = null!;
    public Label m_ProgressValue = null!;
    public Label m_LevelValue = null!;
    public Image m_XPIcon = null!;

    IProfilerUserRead m_User = null!;

    public static bool TryToGetPosition(out Vector2 pos)
    {
        pos = m_Inst.Current?.m_XPIcon.Object.World.Translation ?? default;
        return m_Inst.Current is not null;
    }

    public void UpdateAll()
    {
        var level = m_User.pr_UserLevel.pr_Deffered.pr_Value;
        var xp = m_User.pr_UserXp.pr_Deffered.pr_Value;
        var need = ProfileConfigManager.Inst?.pr_Conf?.pr_User.GetUserLevel(level)?.pr_Xp ?? 0;
        m_LevelValue.Text = level.Text();
        m_ProgressValue.Text = string.Create(CultureInfo.InvariantCulture, $"{xp}/{need}");
        m_ProgressImage.Fill = need >= 1 ? xp / (float)need : 0;
    }

    protected override void OnCreated()
    {
        Assert.Check(m_ProgressImage is not null, "m_ProgressImage != null");
        Assert.Check(m_ProgressValue is not null, "m_ProgressValue != null");
        Assert.Check(m_LevelValue is not null, "m_LevelValue != null");
        Assert.Check(m_XPIcon is not null, "m_XPIcon != null");
        m_Inst.TryTake(this);
        m_User = ProfileManager.Inst!.MyProf.pr_User;
        m_User.pr_UserLevel.pr_Deffered.ev_Change += OnChange;
        m_User.pr_UserXp.pr_Deffered.ev_Change += OnChange;
        UpdateAll();
    }

    protected override void OnDestroyed()
    {
        m_Inst.Release(this);
        m_User.pr_UserLevel.pr_Deffered.ev_Change -= OnChange;
        m_User.pr_UserXp.pr_Deffered.ev_Change -= OnChange;
    }

    void OnChange(int value) => UpdateAll();
}
