/// <summary>The progress bar of the loading screen. Sets the width of its object.</summary>
public sealed class LoadingProgressBar : Component
{
    const float MIN_WIDTH = 32;
    const float MAX_WIDTH = 1051;
    const float WIDTH_RANGE = MAX_WIDTH - MIN_WIDTH;

    public void SetProgress(float progress) => SetWidth(MIN_WIDTH + WIDTH_RANGE * Math.Clamp(progress, 0, 1));
    public void SetWidth(float w) => Rect!.Width = w;

    protected override void OnCreated()
    {
        Assert.Check(Rect is not null, "");
        SetWidth(MIN_WIDTH);
    }
}
