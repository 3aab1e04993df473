partial class PackPanel
{
    /// <summary>Creates the offer's row in the shop, without the queen on its left: there is only one queen for all rows.</summary>
    /// <param name="scene">Name of the image behind the contents; empty for none.</param>
    protected static SceneObject NewBanner<T>(string name, string scene = "") where T : PackPanel, new()
    {
        var root = PackParts.NewBanner(name, null, out var goods);
        var self = root.Add<T>();
        if (scene.Length > 0)
            UiParts.Drawing("Scene", scene, root.Find("Inside")!, 1180);
        self.m_Chest = ClosedChest.New("Chest", goods, 172).At(-214, 98);
        self.m_ChestText = UiParts.Text("Name", goods, 32, 250).At(-214, -36);
        (self.m_ChestText.Wraps, self.m_ChestText.Rect!.Height) = (true, 90);
        self.m_CrystalValueText = PackParts.NewGoods(UiParts.Drawing("GemsGlow", "fx_glow", goods, 150).At(-38, 70).Object, "GemsPack1", 145, 45);
        self.m_GoldValueText = PackParts.NewGoods(UiParts.Drawing("GoldGlow", "fx_glow", goods, 150).At(167, 70).Object, "GoldPack1", 145, 45);
        // The crossed-out price gets a dark plate, because it would be hard to read on a bright image.
        if (scene.Length > 0)
            self.m_LastPricePlate = UiParts.Drawing("PricePlate", "bar_back", goods, 212, 64).At(-214, -134).Object;
        self.m_LastPriceText = PackParts.NewOldPrice(goods, 40).At(-214, -134);
        var buy = GameButton.New("Buy", GameButton.eLook.GOLD, 355, 106, goods).At(72, -115);
        buy.m_OnClick = self.OnBtnClick;
        self.m_PriceText = buy.Text();
        self.m_PriceLoadingIcon = PackParts.NewLoading(buy.Object, 66);
        self.m_TimeText = PackParts.NewClock(root, 237).At(250, 195).Object.Find("Time")!.Get<Label>()!;
        self.m_BenefitXText = PackParts.NewBenefit(UiParts.Drawing("BenefitGlow", "fx_glow", root, 10).At(486, 190).Object, 147);
        return root;
    }
}
