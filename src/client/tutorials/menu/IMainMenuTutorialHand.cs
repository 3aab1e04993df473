public interface IMainMenuTutorialHand
{
    /// <summary>Before the button acts, whether the player tapped the hand or the button itself.</summary>
    event Action<IMainMenuTutorialHand>? ev_BeforeClick;

    void Destroy();

    /// <summary>Taps the button as the player would.</summary>
    void ForcedClick();
}
