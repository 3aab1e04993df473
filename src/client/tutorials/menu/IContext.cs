namespace MainMenuTutorial;

/// <summary>What the menu gives to the states of its tutorial.</summary>
public interface IContext : PatternState.IStateContext
{
    ICoroutineManager pr_CoroutineManager { get; }

    /// <summary>Null, and reported, when nothing is marked so.</summary>
    /// <param name="isOnUi">On the layer of the interface, not with the menu's own things.</param>
    IMainMenuTutorialHand? CreateHand(bool isOnUi, string markerId, float angle, bool isFlipX, bool lockAll);

    MainMenuBigMentor pr_BigMentor { get; }
    IMainMenuHorizontalScroll pr_HorizontalScroll { get; }
}
