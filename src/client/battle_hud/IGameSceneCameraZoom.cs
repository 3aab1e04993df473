/// <summary>How near the battle's camera stands.</summary>
public interface IGameSceneCameraZoom
{
    void SlowZoomIn();
    void FastZoomIn();
    void ImmediatellyZoomIn();
    void ZoomOut();
    void TinyZoomIn(float time);
    void TinyZoomOut();
}
