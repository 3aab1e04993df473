using Quillmark.Engine;
using static MainMenuHorizontalScroll;

/// <summary>Puts the main menu together: five pages side by side, the bar and the header before them, and windows over all.</summary>
public static class MainMenuScene
{
    /// <summary>Pictures that are there before the scene opens.</summary>
    public static readonly string[] Sprites = ["MenuSky", "MenuShop", "MenuDeck", "MenuClan", "MenuEvents", "TitleRays"];

    // From back to front.
    enum eDepth { PAGES = -20, CURTAIN = -10 }
    enum eOrder { HUD = 0, WINDOWS = 100 }

    static readonly string[] s_Pages = ["MainMenuShopPage", "MainMenuDeckPage", "MainMenuBattlePage", "MainMenuSocialPage", "MainMenuEventsPage"];

    public static void Build()
    {
        new SceneObject("Camera").Add<Camera>(static c => c.IsMain = true);
        var services = new SceneObject("Services");
        services.Add<CenterOfScreen>();
        services.Add<WindowExitHandlerPool>(static p => p.m_IsPossibleTerminate = true);
        services.Add<ScrollController>();
        services.Add<DisableLoadingAnalytic>();
        services.Add<NoConnection_mainMenu>();
        services.Add<TopNotificationsManager>();
        services.Add<LevelUpCatcher>();
        services.Add<PlayMusic>(static m => m.m_MusicName = "main_menu");

        var pager = NewPager();
        var hud = NewCanvas("Hud", eOrder.HUD);
        Templates.Copy<CurrencyPanel>("CurrencyPanel", hud)!.m_MainMenuHorizontalScroll = pager.Get<MainMenuHorizontalScroll>();
        MainMenuBottomPanel.New(hud, pager);
        Templates.Copy("WindowManager", NewCanvas("Windows", eOrder.WINDOWS));
        Templates.Copy("TextHintsManager");
    }

    static SceneObject NewCanvas(string name, eOrder order)
    {
        var root = UiRect.New(name, 0, 0);
        root.Add<Canvas>(c => c.Order = (int)order);
        return root;
    }

    static HorizontalScreen NewPager()
    {
        var root = UiRect.New("Pages", 0, 0);
        root.Add<Canvas>();
        var content = UiRect.New("Content", 0, 0, root);
        content.Rect!.AnchoredPosition = new(-(int)eMainMenuItem.BATTLE * MainMenuPage.WIDTH, 0);
        for (var i = 0; i < s_Pages.Length; i++)
        {
            var page = Templates.Copy(s_Pages[i], content)!;
            page.Rect!.AnchoredPosition = new(i * MainMenuPage.WIDTH, 0);
            var camera = new SceneObject($"{page.Name} camera").Add<Camera>(static c => c.Depth = (int)eDepth.PAGES);
            page.Get<Canvas>()!.Camera = camera;
            page.Add<CanvasOptimizer>(o => o.m_SelfCamera = camera);
        }
        var pager = root.Add<HorizontalScreen>();
        root.Add<HorizontalScreen_catcher>();
        root.Add<MainMenuHorizontalScroll>();
        return pager;
    }
}
