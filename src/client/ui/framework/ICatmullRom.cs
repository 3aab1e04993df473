using System.Numerics;

/// <summary>A curve drawn once and laid between any two points.</summary>
public interface ICatmullRom
{
    Vector2[] GetPoints();
    void SetPoints(Vector2[] points);
    void SetExtremePoints(Vector2 startPoint, Vector2 endPoint);
    void SetPoints_global(Vector2[] points);
    Vector2[] GetPoints_global();

    /// <summary>At this part of the way along the curve, 0 to 1.</summary>
    Vector2 GetPoint(float delta);
}
