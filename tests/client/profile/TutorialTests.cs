using Game;
using Prof;

namespace Quillmark.Tests.Client.Profiles;

public sealed class TutorialTests : IDisposable
{
    readonly GameWorld m_World = new();

    public void Dispose() => m_World.Dispose();

    [Fact]
    public void A_new_player_fights_the_tutorials_bots_with_a_fixed_deck_until_the_tutorial_is_complete()
    {
        var tutorial = m_World.Profile.pr_Tutorial;
        Expect.Equal(eTutorialState.TUT1_BATTLE_1, tutorial.pr_State.pr_State);
        Expect.Equal((true, eBotMode.TUTORIAL_1), (TutorialUtility.IsNeedToLoadGameSceneFirst(), TutorialUtility.GetBotMode()));

        tutorial.pr_State.pr_State = eTutorialState.TUT1_BATTLE_3;
        tutorial.pr_WinsCount.pr_Value = 2;
        m_World.Save();
        m_World.Restart();
        tutorial = m_World.Profile.pr_Tutorial;
        Expect.Equal((false, eBotMode.TUTORIAL_3), (TutorialUtility.IsNeedToLoadGameSceneFirst(), TutorialUtility.GetBotMode()));
        tutorial.pr_WinsCount.pr_Value = 7;
        Expect.Equal((eBotMode.NORMAL_BOT, true), (TutorialUtility.GetBotMode(), m_World.Profile.pr_CardStack.pr_IsUseFixedCardsOrder));

        tutorial.pr_WinsCount.pr_Value = 0;
        tutorial.pr_State.pr_State = eTutorialState.COMPLETE;
        Expect.Equal((eBotMode.NORMAL_BOT, false), (TutorialUtility.GetBotMode(), m_World.Profile.pr_CardStack.pr_IsUseFixedCardsOrder));
        m_World.Profile.pr_CardStack.pr_IsUseFixedCardsOrder = true;
        Expect.True(m_World.Profile.pr_CardStack.pr_IsUseFixedCardsOrder);
    }
}
