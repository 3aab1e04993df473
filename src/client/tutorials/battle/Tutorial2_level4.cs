using static BigMentorDlgPart.eBubbleType;

/// <summary>The fourth and last battle of the second tutorial. After a short text by the mentor, the player gets no help.</summary>
public sealed class Tutorial2_level4 : Tutorial2_level
{
    bool m_IsTextShown;

    protected override void OnInit()
    {
        Log(">> Level 4");
        var switches = m_Context.pr_TutorialSwitches;
        switches.pr_IsPausing = true;
        Listen(h => switches.ev_OnStateActivated += h, h => switches.ev_OnStateActivated -= h, OnStateActivated);
    }

    protected override void OnTurnStart(int move) => PlayAsRobot();

    void OnStateActivated()
    {
        if (m_IsTextShown)
            return;
        m_IsTextShown = true;
        Battle.SetCardsShakeMode(ePlayer.PLAYER_1, eTutorialCardShakeMode.FORCED_UNSHAKE);
        Speak(m_Context.pr_BigMentor, "TUTORIAL_B_F4_01", "mentor_happy", BUBBLE_1, () =>
        {
            m_Context.pr_TutorialSwitches.pr_IsPausing = false;
            Battle.SetCardsShakeMode(ePlayer.PLAYER_1, eTutorialCardShakeMode.NORMAL);
        });
    }
}
