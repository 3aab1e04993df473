/// <summary>The way to the replay TV.</summary>
public sealed class TvQuillerBtn : Component
{
    public void OnClickMe() => TVQuillerWindow.CreateWindow(-1, "");
}
