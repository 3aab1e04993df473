using static MainMenuHorizontalScroll;

/// <summary>Opens <see cref="NoCrystalWindow"/>, and shows the shop's gems if the player wants to buy some.</summary>
public sealed class NoCrystalWindow_defaultBehaviour
{
    public delegate void dOnResult(bool isGoToBank);

    readonly dOnResult? m_OnGoToBank;

    public NoCrystalWindow_defaultBehaviour(dOnResult? onNeedToCloseAndGoToBank)
    {
        m_OnGoToBank = onNeedToCloseAndGoToBank;
        NoCrystalWindow.CreateWindow(OnCloseWindow);
    }

    void OnCloseWindow(bool isGoToBank)
    {
        if (isGoToBank)
        {
            TreasuresWindow.Close();
            ScrollToBankCrystals_(eScrollSource.POPUP);
            MMShop.TryScrollToGems();
        }
        m_OnGoToBank?.Invoke(isGoToBank);
    }
}
