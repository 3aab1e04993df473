/// <summary>
/// Moves a highlight, such as that behind the selected tab, while pages scroll. Its position between two markers corresponds to the
/// scroll position between the first and the last page.
/// </summary>
public sealed class LightPanel : Component
{
    public SceneObject m_LightPanel = null!;
    public SceneObject m_LeftMarker = null!;
    public SceneObject m_RightMarker = null!;
    public SceneObject m_ScrollContent = null!;
    public SceneObject m_LeftScrollContentMarker = null!;
    public SceneObject m_RightScrollContentMarker = null!;

    protected override void OnLateFrame()
    {
        var (left, right) = (m_LeftMarker.LocalPosition.X, m_RightMarker.LocalPosition.X);
        var (from, to) = (m_LeftScrollContentMarker.LocalPosition.X, m_RightScrollContentMarker.LocalPosition.X);
        var x = left + (-m_ScrollContent.LocalPosition.X - from) / (to - from) * (right - left);
        m_LightPanel.LocalPosition = new(x, m_LightPanel.LocalPosition.Y, 0);
    }
}
