partial class MMShop_GoldItem
{
    [Template("MMShop_GoldItem")]
    static SceneObject Layout()
    {
        var self = ShopStall.NewTile<MMShop_GoldItem>(static t => t.OnBtnClick);
        var root = self.Object;
        self.m_HeaderText = root.Find("Name")!.Get<Label>()!;
        self.m_ItemImage = UiParts.Drawing("Picture", "GoldPack1", root, 200).At(0, 30);
        self.m_GoldCountText = PackParts.Golden(UiParts.Text("Count", root, 48, 300)).At(0, 134, 0.5f, 0);
        self.m_PriceText = ShopStall.NewPrice(root, "icon_gem");
        return root;
    }
}
