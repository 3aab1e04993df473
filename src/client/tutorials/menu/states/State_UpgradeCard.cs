using System.Collections;
using static MainMenuHorizontalScroll;

namespace MainMenuTutorial;

/// <summary>Leads the player to his deck, so that he upgrades a card of which he has collected enough copies.</summary>
public class State_UpgradeCard(eTutorialState state) : BaseState(state)
{
    const string CARD = "UPGRADE_CARD_1";

    bool m_IsListShown;

    public State_UpgradeCard() : this(eTutorialState.UPGRADE_CARD) { }

    bool IsOnDeck => GetContext().pr_HorizontalScroll.pr_CurrentScrollItem == eMainMenuItem.DECK;

    protected override void Init_w()
    {
        Lead(
            new("CARDS_SCREEN") { IsInFrontOfMentor = true, When = () => !IsOnDeck },
            new("CLOSE_TREASURE") { Angle = 87, IsFlipX = true },
            new("CLOSE_CARD"),
            new(CARD) { When = () => IsOnDeck && m_IsListShown, Label = CARD },
            new("UPGRADE_CARD_2")
            {
                Lock = "TUTORIAL_UPGRADE_CARD_WAITING_2", Label = "UPGRADE_CARD_2",
                OnShown = static () => MainMenuCollectionsTutorial.TutorialLockInput(true), OnGone = static () => MainMenuCollectionsTutorial.TutorialLockInput(false),
            },
            new("UPGRADE_CARD_3") { Lock = "TUTORIAL_UPGRADE_CARD_WAITING_3", Label = "UPGRADE_CARD_3", IsInFrontOfMentor = true });
        Run(ShowDeck_coroutine());
    }

    IEnumerator ShowDeck_coroutine()
    {
        m_IsListShown = IsOnDeck;
        while (!IsOnDeck)
            yield return null;
        if (!m_IsListShown)
            MainMenuCollectionsTutorial.PlayMoveDownUp(0.3f, () => m_IsListShown = true);
        yield return WaitLocked("TUTORIAL_UPGRADE_CARD_WAITING", () => m_IsListShown && MainMenuTutorialMarker.IsMarkerExist(CARD));
    }
}
