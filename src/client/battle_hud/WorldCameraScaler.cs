/// <summary>Scales down the object that it is added to, so that a layout for 1151 by 2048 units fits a narrower screen. The camera is not changed.</summary>
public sealed class WorldCameraScaler : Component
{
    readonly int m_MinWidth = 1151;
    readonly int m_MinHight = 2048;

    protected override void OnCreated()
    {
        var ratio = View.Width / (float)View.Height;
        if (ratio >= m_MinWidth / (float)m_MinHight)
            return;
        var height = m_MinWidth / ratio;
        Rect!.Size = new(m_MinWidth, height);
        Object.LocalScale = new(m_MinHight / height);
    }
}
