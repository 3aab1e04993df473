using static BigMentorDlgPart.eBubbleType;
using static GameModel.eDir;

/// <summary>The third battle. The player's first turn fills his mana bar, and in his second turn he learns how to use his ultimate.</summary>
public sealed class Tutorial2_level3 : Tutorial2_level
{
    bool m_IsManaFull;
    bool m_IsUltExplained;
    TutorialUlt? m_TutorialUlt;

    /// <summary>The mentor who explains mana. He is the small one, who doesn't cover the mana bar.</summary>
    BigMentor ManaMentor => m_Context.pr_SmallMentor;

    protected override void OnInit()
    {
        Log(">> Level 3");
        var battle = Battle;
        battle.SetIsCanDecManaCount(false);
        Listen(h => battle.ev_OnManaComplete += h, h => battle.ev_OnManaComplete -= h, () => m_IsManaFull = true);
        Listen(h => battle.ev_OnUseSomeUlt += h, h => battle.ev_OnUseSomeUlt -= h, OnUseUlt);
    }

    protected override void OnTurnStart(int move)
    {
        switch (m_PlayerTurnStartCount, move)
        {
            case (1, 0):
                DemandMove(4, 0, DOWN);
                break;
            case (1, 1):
                DemandMove(2, 2, UP);
                break;
            case (1, 2):
                ShowThirdMove();
                break;
            // The mana bar may also become full in a later turn, if the demanded moves were not possible.
            case ( >= 2, _) when m_IsManaFull && !m_IsUltExplained:
                ExplainUlt();
                break;
            default:
                AllowAllMoves();
                RunAsRobot(null, MakeAnyMove);
                break;
        }
    }

    void ShowThirdMove()
    {
        ManaMentor.SetFace("mentor");
        ManaMentor.Show(false, [new("TUTORIAL_B_F3_01", BUBBLE_1, false)], null, static () => true);
        if (m_Context.pr_TutorialSwitches.pr_Rules is { } rules)
            rules.m_DisableDisableMana = true;
        m_Context.pr_ManaProgress.m_IsCanUseUlt = false;
        DemandMove(0, 0, RIGHT);
        PlayOpponent((1, 4, RIGHT), (0, 2, UP), (0, 4, UP));
    }

    void ExplainUlt()
    {
        m_IsUltExplained = true;
        Battle.LockAllMoves();
        Battle.SetCardsShakeMode(ePlayer.PLAYER_1, eTutorialCardShakeMode.FORCED_UNSHAKE);
        Speak(ManaMentor, "TUTORIAL_B_F3_02", "mentor_happy", BUBBLE_1, () =>
        {
            Battle.LockAllMoves();
            m_Context.pr_ManaProgress.m_IsCanUseUlt = true;
            m_TutorialUlt = m_Context.Instantiate_TutorialUlt();
            RunAsRobot("TUTORIAL_ULT", Battle.ClickForcedUltBtn);
        });
    }

    protected override void OnTurnEnd()
    {
        if (m_PlayerTurnStartCount == 1 && m_TurnStartCount == 3)
            ManaMentor.Hide();
        DestroyFinger();
    }

    /// <summary>Ends the lesson about the ultimate, if it is in progress.</summary>
    void OnUseUlt()
    {
        if (m_TutorialUlt is null)
            return;
        m_TutorialUlt.HideAndDestroy();
        m_TutorialUlt = null;
        AllowAllMoves();
    }
}
