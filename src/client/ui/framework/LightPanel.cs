/// <summary>
/// Moves a highlight while pages scroll, for example the one behind the selected tab. At the first page the highlight is at the
/// left marker, and at the last page at the right marker.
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
