/// <summary>Marks a scene's overlay that fades; it does nothing by itself.</summary>
public sealed class CameraFadeOut : Component;
