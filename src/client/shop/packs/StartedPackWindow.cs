/// <summary>Window that presents a battle pack (a special offer) when its offer begins.</summary>
public sealed partial class StartedPackWindow : Component
{
    /// <summary>Names of this window's images. They are rendered in advance if the window will open together with the menu.</summary>
    public static readonly string[] Sprites =
        ["panel_pack", "shop_sign", "timer", "ShopQueen", "ShopQueenArm", "ShopQueenWink", "GemsPack2", "GoldPack1", "price_strike", "burst_benefit"];

    public SceneObject m_Container = null!;

    public static void CreateWindow(IBattlePack conf, Action<IBattlePack>? onBuyClick) => Window.Create<StartedPackWindow>(w => w.Init(conf, onBuyClick));

    public void Init(IBattlePack conf, Action<IBattlePack>? onBuyClick)
    {
        var (window, offers) = (Get<Window>()!, MyProf.pr_Shop.pr_BattlePacks);
        BattlePackPanel.Create(m_Container, conf, true, () =>
        {
            window.CloseWindow();
            onBuyClick?.Invoke(conf);
        });
        Subscriptions.Add(() => offers.ev_OnBattlePackRemove += window.CloseWindow, () => offers.ev_OnBattlePackRemove -= window.CloseWindow);
    }
}
