/// <summary>Snow over the main menu, which passes by a little when the pages do.</summary>
public sealed class SnowParticle : Component
{
    const float m_MinX = -100;
    const float m_MaxX = 100;

    public SceneObject m_ScrollContent = null!;
    public SceneObject m_LeftScrollContentMarker = null!;
    public SceneObject m_RightScrollContentMarker = null!;
    public SceneObject m_Camera = null!;

    /// <summary>From 0 at the first page to 1 at the last.</summary>
    public void ChangeX(float oneCoef) => m_Camera.LocalPosition = new(m_MinX + oneCoef * (m_MaxX - m_MinX), 0, -2000);

    protected override void OnCreated()
    {
        Object.Active = ProfileConfigManager.Inst?.pr_Conf?.pr_User.pr_SnowInMainMenu == true;
    }

    protected override void OnLateFrame()
    {
        var left = m_LeftScrollContentMarker.LocalPosition.X;
        ChangeX((-m_ScrollContent.LocalPosition.X - left) / (m_RightScrollContentMarker.LocalPosition.X - left));
    }
}
