/// <summary>Widens its object if the view is narrower than 107:192, as on some phones.</summary>
public sealed class IphoneXSize : Component
{
    const float TALL_RATIO = 107f / 192;
    const float TALL_WIDTH = 1870;

    protected override void OnStart()
    {
        if (View.Width / (float)View.Height < TALL_RATIO)
            Rect!.Width = TALL_WIDTH;
    }
}
