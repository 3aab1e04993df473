using JXAnalitics;
using Prof;

/// <summary>Gives the player what a chest won in battle holds, and shows it to him.</summary>
public static class ChestOpening
{
    static IProfileWrite Profile => ProfileManager.Inst!.MyProf;

    /// <param name="locker">Holds back what the screens know of the tutorial until everything was seen.</param>
    /// <param name="waitsForChest">The state of the tutorial that waits for this way of opening one.</param>
    public static void Start(ChestsRewards rewards, string locker, eTutorialState waitsForChest)
    {
        var cardsMask = new ProfileCardsMask();
        rewards.SaveRewardToProfile();
        Profile.pr_Analitics.IncOpenChestIndex();
        var tutorial = Profile.pr_Tutorial.pr_State;
        tutorial.PushLocker(locker);
        AdvanceTutorial(waitsForChest);
        OpenChestScene.CreateWindow(rewards, cardsMask, () =>
        {
            if (!TutorialUtility.IsComplete)
                JX_AnaliticsWriter.Inst.TutorialOpenChest(rewards.pr_ChestType);
            var index = Profile.pr_Analitics.pr_OpenChestIndex;
            if (index <= TutorialGlobalMediator.pr_Inst?.pr_BattlesCount)
                JX_AnaliticsWriter.Inst.TutorialOpenChestNew(index);
            tutorial.PopLocker(locker);
            Profile.Save(true, null);
        });
    }

    static void AdvanceTutorial(eTutorialState waitsForChest)
    {
        var tutorial = Profile.pr_Tutorial.pr_State;
        var state = tutorial.pr_State;
        if (state == waitsForChest)
            tutorial.pr_State = eTutorialState.UPGRADE_CARD;
        else if (state is eTutorialState.TUT2_OPEN_FIRST_CHEST or eTutorialState.TUT2_OPEN_FIRST_CHEST2)
        {
            tutorial.pr_State = eTutorialState.TUT2_UPGRADE_CARD;
            JX_AnaliticsWriter.Inst.WriteTutorialStage((eAnaliticTutorialSteps)5400);
        }
        else if (state is eTutorialState.TUT1_OPEN_FIRST_CHEST2)
        {
            JX_AnaliticsWriter.Inst.WriteTutorialStage((eAnaliticTutorialSteps)1400);
            tutorial.pr_State = eTutorialState.TUT1_DUPGRADE_CARD;
        }
    }
}
