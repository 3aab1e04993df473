/// <summary>The window that offers to buy missing gold with gems.</summary>
public interface INoGoldWindow
{
    void CloseWindow();
}

/// <summary>Window for a player who has not enough gold for a purchase. It offers to buy the missing gold with gems.</summary>
public sealed partial class NoGoldWindow : Component, INoGoldWindow
{
    /// <summary>The button that the player has tapped.</summary>
    public enum eClickBtn { CLOSE_BTN = 0, BUY_BTN = 1 }

    public CrystalsColorText m_TextBtn = null!;

    Action<eClickBtn>? m_Clbk;

    public static INoGoldWindow? CreateWindow(int neededCrystals, Action<eClickBtn> clbk) =>
        Window.Create<NoGoldWindow>(w => w.Init(neededCrystals, clbk));

    public void Init(int neededCrystals, Action<eClickBtn>? clbk) => (m_TextBtn.pr_Crystals, m_Clbk) = (neededCrystals, clbk);

    public void OnCloseClick() => m_Clbk?.Invoke(eClickBtn.CLOSE_BTN);
    public void OnBuyClick() => m_Clbk?.Invoke(eClickBtn.BUY_BTN);
    public void CloseWindow() => Get<Window>()!.CloseWindow();
}
