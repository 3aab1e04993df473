using Quillmark.Engine;

static class MainMenuOtherPages
{
    [Template("MainMenuShopPage")]
    static SceneObject Shop() => New("ShopPage", "MenuShop", "MM_TAB_SHOP");

    [Template("MainMenuDeckPage")]
    static SceneObject Deck() => New("DeckPage", "MenuDeck", "MM_TAB_DECK");

    [Template("MainMenuSocialPage")]
    static SceneObject Social() => New("SocialPage", "MenuClan", "MM_TAB_SOCIAL");

    [Template("MainMenuEventsPage")]
    static SceneObject Events() => New("EventsPage", "MenuEvents", "MM_TAB_EVENTS");

    static SceneObject New(string name, string ground, string textId)
    {
        var page = MainMenuPage.New(name, ground);
        var ribbon = UiParts.Drawing("Title", "ribbon", page, 672, 122).At(0, -211, 0.5f, 1);
        UiParts.Text("Text", ribbon.Object, 58, 500, textId).At(0, 10);
        return page;
    }
}
