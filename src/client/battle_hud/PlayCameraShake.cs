/// <summary>Shakes the camera a second after its object has appeared.</summary>
public sealed class PlayCameraShake : Component
{
    protected override void OnCreated() => CameraShake.Shake(1);
}
