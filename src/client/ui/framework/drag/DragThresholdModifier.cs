/// <summary>How far the pointer must go for a drag: the same way under the finger on every screen.</summary>
public sealed class DragThresholdModifier : Component
{
    const float BASE_TH = 20;
    const float BASE_DPI = 640;

    public ScrollController? m_ScrollController;

    protected override void OnCreated()
    {
        var threshold = Calc(Device.DotsPerInch);
        Pointer.DragThreshold = (int)MathF.Round(threshold, MidpointRounding.ToEven);
        if (m_ScrollController is not null)
            m_ScrollController.CLICK_THRESHOLD = threshold;
    }

    /// <summary>In pixels; a density of 0 is one that nobody knows.</summary>
    public static float Calc(float dpi) => dpi < 0.1f ? BASE_TH : dpi * BASE_TH / BASE_DPI;
}
