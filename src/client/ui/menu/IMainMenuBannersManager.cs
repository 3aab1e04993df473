public interface IMainMenuBannersManager
{
    void TryShowNextBanner();
}
