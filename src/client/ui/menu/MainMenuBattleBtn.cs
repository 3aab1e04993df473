using Game;
using NetWork;
using Prof;
using Quillmark.Engine;
using ZORIZ;

/// <summary>Starts a battle of its kind.</summary>
public sealed class MainMenuBattleBtn : Component
{
    const string LOCK_ID = "MainMenuBattleBtn";
    const string CANT_BATTLE = "TUTORIAL_MM_CANT_BATTLE";

    public bool m_IsTraining;

    public void OnClickBtn()
    {
        var prof = ProfileManager.Inst!.MyProf;
        if (prof.pr_Tutorial.pr_State.pr_State != eTutorialState.COMPLETE && !prof.pr_ChestStack.pr_IsHasEmptySlot)
        {
            TextHintsManager.Inst?.Create(0, CANT_BATTLE, StringManager.GetInst().GetString(CANT_BATTLE));
            return;
        }
        // Others are not looked for yet.
        InputLock.LockAll(LOCK_ID, InputLock.eBackground.BACKGROUND_LOADING_ICON);
        GameFinder.CreateBot("game_room", "watch_room", TutorialUtility.GetBotMode(), m_IsTraining, Net.GetInst()!.CreateCoroutineManager(), (_, room, _) =>
        {
            InputLock.UnLockAll(LOCK_ID);
            ConcreteLoading.GoFromMainMenuToGameScene(room!, m_IsTraining, new WatchInfoController(), -1);
        });
    }
}
