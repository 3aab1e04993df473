public interface IMMShop_Card : IShopTile
{
    /// <summary>Its window is open.</summary>
    bool pr_IsPositionLocked { get; }
}
