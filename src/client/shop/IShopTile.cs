using System.Numerics;

/// <summary>What a stall holds of each of its offers.</summary>
public interface IShopTile
{
    /// <summary>Grows into view.</summary>
    void PlayCreate(float afterTime, float time);

    void PlaceToPoint(SceneObject parent);
    void Destroy();
    Vector3 GetPosition();
    Vector2 GetSize();
}
