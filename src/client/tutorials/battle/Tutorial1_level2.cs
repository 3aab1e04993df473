using System.Collections;
using static GameModel.eDir;

/// <summary>The second battle, in which the player has the same three cards as in the first. If he waits for some seconds, a finger shows a move.</summary>
public sealed class Tutorial1_level2 : TutorialLevel
{
    const float FINGER_DELAY = 3;

    int m_BotTurnStartCount;
    int m_BotSubTurnStartCount;

    protected override void OnInit()
    {
        Log(">> Level 2");
        HideNeededObjects(hasMana: false);
        m_Context.pr_CardStack.HideAndNeverShow();
        var battle = Battle;
        Listen(h => battle.ev_OnBotTurnStart += h, h => battle.ev_OnBotTurnStart -= h, () => m_BotTurnStartCount++);
        Listen(h => battle.ev_OnButSubTurnStart += h, h => battle.ev_OnButSubTurnStart -= h, OnBotSubTurnStart);
        battle.SetIsCanDecManaCount(false);
        Bot.SetEnable(false);
    }

    protected override void OnTurnStart(int move)
    {
        if (move == 0 && m_PlayerTurnStartCount == 1)
            CreateFinger(false, FINGER_DELAY, 2, 4, UP);
        else
            CreateFinger(false, FINGER_DELAY);
        RunAsRobot(null, MakeAnyMove);
    }

    protected override void OnTurnEnd() => DestroyFinger();

    void OnBotSubTurnStart()
    {
        if (m_BotSubTurnStartCount++ == 0 && m_BotTurnStartCount == 1)
            Run(FirstBotMove_coroutine());
    }

    IEnumerator FirstBotMove_coroutine()
    {
        yield return Wait.Seconds(2);
        Bot.SetEnable(true);
        Bot.ForcedSendMove(1, 0, RIGHT);
        PlayOpponent((0, 0, RIGHT), (0, 2, RIGHT));
    }
}
