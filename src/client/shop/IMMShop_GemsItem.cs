public interface IMMShop_GemsItem : IShopTile
{
    /// <summary>What the player gets, whatever the tile says of bonuses.</summary>
    int GetCount();

    /// <summary>Grey, and deaf to taps.</summary>
    void SetLockState(bool isLockState);

    string pr_Id { get; }
}
