/// <summary>Button of the shop that opens a window with information about chests.</summary>
public sealed class ShopChestInfoBtn : Component
{
    public void OnInfoClick() => ShopChestInfoWindow.CreateWindow();
}
