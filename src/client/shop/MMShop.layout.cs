using ProfConfig;
using Quillmark.Engine;
using ZORIZ;

partial class MMShop
{
    [Template("MainMenuShopPage")]
    static SceneObject Layout()
    {
        var page = MainMenuPage.New("ShopPage", "MenuShop");
        var shop = UiRect.Fill("Shop", page);
        var list = MainMenuPage.NewList(shop);
        var view = shop.GetBelow<ScrollView>(withInactive: true)!;
        view.Rect!.Stretch(0, MainMenuPage.TOP - 13, 0, MainMenuPage.BOTTOM - 20);
        var layout = list.Get<LayoutGroup>()!;
        layout.StretchesAcross = false;
        layout.Padding = new(0, 8, 0, 40);
        layout.Spacing = new(16);

        MMShop_Chest.New(list);
        var gems = MMShop_Gems.New(list).Rect!;
        var gold = NewOffers(list, "Gold", "shop_awning_gold", "SHOP_GOLD", static shop => shop.pr_Gold.pr_Slots.Select(static s =>
            (s.pr_Image, s.pr_Text, s.pr_GoldOut, s.pr_GemsIn.Text(), "icon_gem")));

        var locks = UiRect.Fill("Locked", page);
        page.Add<MMShop>(s =>
        {
            (s.m_LocksScreen, s.m_ShopScreen, s.m_Scroll, s.m_MaskView) = (locks, shop, view, view.Rect!);
            (s.m_GemsTransform, s.m_GoldTransform) = (gems, gold);
        });
        return page;
    }

    // Only looks so far: what is for sale here gets tiles of its own.
    static UiRect NewOffers(SceneObject list, string name, string awning, string titleId,
        Func<IShopConf, IEnumerable<(string Image, string TextId, int Count, string Price, string Icon)>> read)
    {
        var tiles = ShopStall.New(name, list, awning, titleId, 419);
        if (ProfileConfigManager.Inst?.pr_Conf?.pr_Shop is { } shop)
            foreach (var (image, textId, count, price, icon) in read(shop))
            {
                var tile = ShopStall.NewTile<SoonOffer>(static _ => ComingSoon.Tell).Object;
                tile.SetParent(tiles, keepWorld: false);
                tile.Find("Name")!.Add<LanguageStr>(l => l.m_Id = textId);
                UiParts.Drawing("Picture", image, tile, 200).At(0, 25);
                UiParts.Text("Count", tile, 48, 260).At(0, -80).Text = count.Text();
                ShopStall.NewPrice(tile, icon).Text = price;
            }
        return tiles.Parent!.Rect!;
    }

    sealed class SoonOffer : Component;
}
