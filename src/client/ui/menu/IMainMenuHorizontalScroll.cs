public interface IMainMenuHorizontalScroll
{
    MainMenuHorizontalScroll.eMainMenuItem pr_CurrentScrollItem { get; }
    event Action<MainMenuHorizontalScroll.eMainMenuItem>? ev_OnChangeScrollItem;
    void ScrollToBankCoins(MainMenuHorizontalScroll.eScrollSource source);
    void ScrollToBankCrystals(MainMenuHorizontalScroll.eScrollSource source);
    void ScrollToSocial();
}
