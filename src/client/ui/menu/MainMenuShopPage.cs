using ProfConfig;
using Quillmark.Engine;
using ZORIZ;

static class MainMenuShopPage
{
    const int COLUMNS = 3;
    const float HEIGHT = 424;

    [Template("MainMenuShopPage")]
    static SceneObject Layout()
    {
        var page = MainMenuPage.New("ShopPage", "MenuShop");
        var list = MainMenuPage.NewList(page);
        if (ProfileConfigManager.Inst?.pr_Conf?.pr_Shop is not { } shop)
            return page;
        MainMenuPage.NewTitle(list, "SHOP_GEMS");
        MainMenuPage.Fill(list, shop.pr_Gems.pr_Slots, COLUMNS, HEIGHT, static (slot, place) => NewOffer(place, slot.pr_Image, slot.pr_Text,
            slot.pr_Count.Text(), GameButton.eLook.GREEN, $"{slot.pr_RealCurrencyAmount} {slot.pr_RealCurrencyType}", "",
            slot.pr_IsPopular ? "SHOP_POPULAR" : slot.pr_IsBestBuy ? "SHOP_BEST_BUY" : ""));
        MainMenuPage.NewTitle(list, "SHOP_GOLD");
        MainMenuPage.Fill(list, shop.pr_Gold.pr_Slots, COLUMNS, HEIGHT, static (slot, place) => NewOffer(place, slot.pr_Image, slot.pr_Text,
            slot.pr_GoldOut.Text(), GameButton.eLook.BLUE, slot.pr_GemsIn.Text(), "icon_gem", ""));
        return page;
    }

    static UiRect NewOffer(SceneObject place, string image, string textId, string count, GameButton.eLook look, string price, string icon, string flagId)
    {
        var root = UiRect.Fill("Offer", place);
        UiParts.Drawing("Panel", "panel", root, 0, 0).Rect!.Stretch();
        var name = UiParts.Text("Name", root, 34, 0, textId).At(0, -46, 0, 1).Across(22, 22);
        name.Colour = Colour.Hex("#C9D6FF");
        var glow = UiParts.Drawing("Glow", "fx_glow", root, 300).At(0, 40);
        glow.Colour = Colour.Hex("#B3C4FF70");
        UiParts.Drawing("Picture", image, root, 172).At(0, 40);
        UiParts.Text("Count", root, 48, 260).At(0, -70).Text = count;
        var button = GameButton.New("Price", look, 0, 92, root, "", icon).At(0, 66, 0, 0).Across(26, 26);
        button.Text().Text = price;
        button.m_OnClick = ComingSoon.Tell;
        if (flagId.Length == 0)
            return root.Rect!;
        var flag = UiParts.Drawing("Flag", "badge_red", root, 210, 50).At(0, -2, 0.5f, 1);
        UiParts.Text("Text", flag.Object, 30, 190, flagId).At(0, -1);
        return root.Rect!;
    }

}
