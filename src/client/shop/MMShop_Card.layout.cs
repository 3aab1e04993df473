partial class MMShop_Card
{
    [Template("MMShop_Card")]
    static SceneObject Layout()
    {
        var self = ShopStall.NewTile<MMShop_Card>(static t => t.OnBtnClick);
        var root = self.Object;
        self.m_HeaderText = root.Find("Name")!.Get<Label>()!;
        self.m_CardImage = CardFace.New("Card", root, 218).At(0, -164, 0.5f, 1);
        self.m_UpdateProgress = MainMenuCardUpgradeProgress.New(root, 262, 46, "COLLECTIONS_MAX_LVL").At(0, 130, 0.5f, 0);
        self.m_GoldCountText = ShopStall.NewPrice(root, "icon_gold");
        self.m_NormalState = root.Find("Price")!;
        var sold = UiParts.Drawing("SoldOut", "bar_back", root, 288, 78).At(0, 57, 0.5f, 0);
        UiParts.Drawing("Tick", "tick", sold.Object, 66);
        self.m_SoldoutState = sold.Object;
        return root;
    }
}
