using JXAnalitics;

namespace MainMenuTutorial;

/// <summary>Leads the player from the menu to his third battle, the first one that he starts himself.</summary>
public sealed class Tut1_State_Battle3() : BaseState(eTutorialState.TUT1_BATTLE_3)
{
    protected override void Init_w() => Lead(ToBattle(OnBattleBtnClick));

    static void OnBattleBtnClick() => WriteStage(eAnaliticTutorialSteps.TUT1_BATTLE_3_MAIN_MENU_BATTLE_CLICK);
}
