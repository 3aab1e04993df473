/// <summary>A component without any function. No scene contains it.</summary>
public sealed class CameraFadeOut : Component;
