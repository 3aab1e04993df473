public interface IMMShop_ChestItem : IShopTile;
