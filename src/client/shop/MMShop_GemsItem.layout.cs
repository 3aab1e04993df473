partial class MMShop_GemsItem
{
    [Template("MMShop_GemsItem")]
    static SceneObject Layout()
    {
        var self = ShopStall.NewTile<MMShop_GemsItem>(static t => t.OnBtnClick);
        var root = self.Object;
        self.m_Back = root.Find("Back")!.Get<Image>()!;
        self.m_HeaderText = root.Find("Name")!.Get<Label>()!;
        self.m_ItemImage = UiParts.Drawing("Picture", "GemsPack1", root, 200).At(0, 30);
        var counts = UiRect.New("Counts", 0, 0, root);
        counts.Rect!.At(0, 134, 0.5f, 0);
        LayoutGroup.Row(counts, 8);
        counts.Add<FitContent>();
        self.m_GemsCountText = PackParts.Golden(Count("Count", counts, 48));
        self.m_GemsAddCountText = Count("Bonus", counts, 35);
        (self.m_GemsAddCountText.Colour, self.m_GemsAddCountText.LowerColour) = (Colour.Hex("#E9FFB0"), Colour.Hex("#6FD63A"));
        self.m_PriceText = ShopStall.NewPrice(root);
        self.m_PriceLoadingIcon = PackParts.NewLoading(root.Find("Price")!, 56);
        self.m_Popular = Flag("Popular", "ribbon_blue", root, "SHOP_POPULAR");
        self.m_BestBuy = Flag("BestBuy", "ribbon", root, "SHOP_BEST_BUY");
        return root;
    }

    static Label Count(string name, SceneObject counts, float size)
    {
        var text = UiParts.Text(name, counts, size, 0);
        text.SmallestSize = 0;
        text.Object.Add<FitContent>();
        return text;
    }

    static SceneObject Flag(string name, string ribbon, SceneObject root, string textId)
    {
        var flag = UiParts.Drawing(name, ribbon, root, 262, 66).At(0, 12, 0.5f, 1);
        UiParts.Text("Text", flag.Object, 34, 180, textId).At(0, 5);
        return flag.Object;
    }
}
