partial class BuyCardWindow
{
    const float CARD_Y = 146;
    const float PILE_SIZE = 432;

    public CardFace m_FlyingCopy = null!;

    [Template("BuyCardWindow")]
    static SceneObject Layout()
    {
        var self = ShopStall.NewWindow<BuyCardWindow>("shop_awning_red", 1040);
        var root = self.Object;
        self.m_CardNameCaptionText = ShopStall.TitleOf(root);
        self.m_Pile = [NewCopy(root, 13, -48), NewCopy(root, -11, 54)];
        self.m_FlyingCopy = CardFace.New("FlyingCopy", root, PILE_SIZE).At(0, CARD_Y - 8);
        self.m_FlyingCopy.Object.Active = false;
        self.m_CardImage = CardFace.New("Card", root, 480).At(0, CARD_Y);
        self.m_CardCountText = UiParts.Text("Count", root, 104, 260).At(282, -26);
        (self.m_CardCountText.Colour, self.m_CardCountText.LowerColour) = (Colour.Hex("#FFF08A"), Colour.Hex("#FFB92E"));
        self.m_Progress = MainMenuCardUpgradeProgress.New(root, 474, 74, "COLLECTIONS_MAX_LVL").At(0, -186);

        self.m_BuyBtnPart = UiRect.Fill("Buy", root);
        var one = GameButton.New("One", GameButton.eLook.BLUE, 346, 173, self.m_BuyBtnPart).At(-282, -378);
        one.m_OnClick = self.OnBtnBuyOneClick;
        one.Text().Object.Active = false;
        self.m_BuyOneImage = CardFace.New("Card", one.Object, 118).At(88, 8, 0);
        self.m_BuyOnePriceText = ShopStall.NewPriceText(one.Object, 54, "icon_gold");
        self.m_BuyOnePriceText.Object.Parent!.Rect!.At(62, 8);
        var all = GameButton.New("All", GameButton.eLook.GOLD, 544, 200, self.m_BuyBtnPart).At(182, -378);
        all.m_OnClick = self.OnBtnBuyAllClick;
        self.m_BuyAllDescrText = all.Text();
        self.m_BuyAllDescrText.Size = 62;
        self.m_BuyAllDescrText.Rect!.Stretch(24, 18, 24, 100);
        self.m_BuyAllPriceText = ShopStall.NewPriceText(all.Object, 60, "icon_gold");
        self.m_BuyAllPriceText.Object.Parent!.Rect!.At(0, -26);

        var sold = UiParts.Drawing("SoldOut", "bar_back", root, 512, 140).At(0, -378);
        UiParts.Drawing("Tick", "tick", sold.Object, 120);
        self.m_StockOutPart = sold.Object;
        return root;
    }

    static Image NewCopy(SceneObject root, float turn, float x)
    {
        var copy = UiParts.Drawing("Copy", "frame_common", root, PILE_SIZE).At(x, CARD_Y - 8);
        copy.Object.LocalRotation = turn;
        return copy;
    }
}
