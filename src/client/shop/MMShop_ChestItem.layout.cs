partial class MMShop_ChestItem
{
    [Template("MMShop_ChestItem")]
    static SceneObject Layout()
    {
        var self = ShopStall.NewTile<MMShop_ChestItem>(static t => t.OnBtnClick);
        var root = self.Object;
        self.m_HeaderText = root.Find("Name")!.Get<Label>()!;
        self.m_ItemImage = ClosedChest.New("Chest", root, 208).At(0, 44);
        self.m_ArenaText = UiParts.Text("Arena", root, 34, 300).At(0, 122, 0.5f, 0);
        self.m_ArenaText.Colour = Colour.Hex("#C9D6FF");
        self.m_PriceText = ShopStall.NewPrice(root, "icon_gem");
        return root;
    }
}
