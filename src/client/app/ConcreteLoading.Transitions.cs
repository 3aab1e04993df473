using Game;
using JXAnalitics;
using ProfEvents;

partial class ConcreteLoading
{
    public static void GoFromMainMenuToGameScene(IGameRoomWrapper roomWrapper, bool isTraining, IWatchInfoController watchController, int arenaNum) =>
        MoveToLoadingSceneAndExec(new LoadingCmd_toGame(null, roomWrapper, isTraining, watchController, arenaNum, false));

    public static void GoFromGameSceneToMainMenu() => MoveToLoadingSceneAndExec(new LoadingCmd_work(null, "Go to main menu", static step =>
    {
        step.SetResourceScenes(["MainMenuRes"]);
        step.Push(s_ServerEvents.Create(step.Part(10)));
        step.Push(s_ActivityLogLastRecord.Create(step.Part(0)));
        step.Push(new LoadingCmd_tryGetBattleRewards(step.Part(10)));
        step.Push(new LoadingCmd_LoadScene(step.Part(60), "MainMenu"));
        step.CompleteCommand();
    }));

    /// <summary>Hands a battle over to its scene.</summary>
    /// <param name="arenaNum">-1 is the player's own.</param>
    /// <param name="isChildCommand">Another command fills the loading bar.</param>
    sealed class LoadingCmd_toGame(ILoadingProgressObj? loadingProgress, IGameRoomWrapper room, bool isTraining, IWatchInfoController watchController, int arenaNum, bool isChildCommand)
        : LoadingCmd(loadingProgress)
    {
        protected override string GetName_w() => "Go to game scene";

        protected override void Exec_w()
        {
            var battle = Profile.pr_Battle;
            battle.SetBattleScene(room.pr_RoomId, Network.GetRevision());
            battle.pr_LastPlayerArena = Profile.pr_User.pr_UserArena.pr_Value;
            battle.pr_GameSceneResources = room.GetResourcesNames(false, arenaNum);
            if (room.pr_OpponentType != eOpponentType.TUTORIAL_BOT)
                Profile.pr_Analitics.WriteBattleStart(Profile.pr_SessionNumber);
            Profile.Save(true, _ => Go());
        }

        void Go()
        {
            ScenesResourcesManager.Inst!.SetNeededResourceScenes(["GameRes", .. room.GetResourcesNames(isTraining, arenaNum)]);
            if (!isChildCommand)
                LoadingProgress(30).ChangeToSceneResourcesBehaviour();
            var arena = Profile.pr_User.pr_UserArena.pr_Value;
            GameInitContext.Inst!.Init(room, arena, true, watchController);
            if (room.pr_OpponentType is eOpponentType.PLAYER or eOpponentType.BOT && !isTraining)
                JX_AnaliticsWriter.Inst.LogBattleStart(arena);
            pr_LoadingManager.PushCommand(new LoadingCmd_LoadScene(isChildCommand ? null : LoadingProgress(60), "Game"));
            CompleteCommand();
        }
    }

    /// <summary>Back into the battle that the player was in when the game ended.</summary>
    sealed class LoadingCmd_tryToGameAfterReload(ILoadingProgressObj? loadingProgress, Action onNeedLoadMainMenu, Action onNeedLoadGame) : LoadingCmd(loadingProgress)
    {
        protected override string GetName_w() => "Try to return into the game";

        protected override void Exec_w()
        {
            var battle = Profile.pr_Battle;
            if (battle.GetBattleSceneName() is { Length: > 0 } room && battle.GetBattleSceneRevision() == Network.GetRevision())
                GameFinder.TryJoin(room, pr_LoadingManager.GetCoroutineManager(), OnJoin);
            else
                OnJoin(null, false);
        }

        void OnJoin(IGameRoomWrapper? room, bool isSuccess)
        {
            if (isSuccess && room is not null)
            {
                onNeedLoadGame();
            }
            else
            {
                onNeedLoadMainMenu();
            }
            CompleteCommand();
        }
    }

    sealed class LoadingCmd_tryGetBattleRewards(ILoadingProgressObj? loadingProgress) : LoadingCmd(loadingProgress)
    {
        protected override string GetName_w() => "Try to get battle rewards";

        protected override void Exec_w()
        {
            BattleResults.Settle(ProfileEventsManager.Inst!, Profile, CompleteCommand);
        }
    }
}
