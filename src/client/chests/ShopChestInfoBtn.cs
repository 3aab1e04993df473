/// <summary>Explains the chests on offer.</summary>
public sealed class ShopChestInfoBtn : Component
{
    public void OnInfoClick() => ShopChestInfoWindow.CreateWindow();
}
