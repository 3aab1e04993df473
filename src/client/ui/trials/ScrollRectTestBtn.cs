public sealed class ScrollRectTestBtn : Component
{
    public void OnClick() => Log.Info("Click");
}
