/// <summary>Logs each click, for developers.</summary>
public sealed class ScrollRectTestBtn : Component
{
    public void OnClick() => Log.Info("Click");
}
