/// <summary>Turns its object with the clock, whatever the game's time does.</summary>
public sealed class Spinner : Component
{
    const float DegreesPerSecond = 270;

    protected override void OnFrame() => Object.LocalTurn = (Object.LocalTurn - DegreesPerSecond * Clock.UnscaledFrameTime) % 360;
}
