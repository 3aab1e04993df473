/// <summary>Sets the distance from which a press becomes a drag. It depends on the screen's resolution, if this is known.</summary>
public sealed class DragThresholdModifier : Component
{
    const float BASE_THRESHOLD = 20;
    const float BASE_DPI = 640;

    public ScrollController? m_ScrollController;

    protected override void OnCreated()
    {
        var threshold = Calc(Device.DotsPerInch);
        Pointer.DragThreshold = (int)MathF.Round(threshold, MidpointRounding.ToEven);
        if (m_ScrollController is not null)
            m_ScrollController.CLICK_THRESHOLD = threshold;
    }

    /// <summary>Returns the distance in pixels from which a press becomes a drag.</summary>
    /// <param name="dpi">Resolution of the screen; 0 if unknown.</param>
    public static float Calc(float dpi) => dpi < 0.1f ? BASE_THRESHOLD : dpi * BASE_THRESHOLD / BASE_DPI;
}
