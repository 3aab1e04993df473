/// <summary>The way to the player's own battles.</summary>
public sealed class ActivityLogBtn : Component
{
    public void OnClickMe() => ActivityLogWindow.CreateWindow();
}
