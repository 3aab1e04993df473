using Deffered;
using Game;
using JXAnalitics;
using NetWork;
using Prof;
using Quillmark.Engine;

/// <summary>Stays open while a battle is looked for. When nobody is found, a bot comes instead.</summary>
public sealed partial class SearchingOpponentWindow : Component
{
    public enum eRoomType
    {
        PVP = 0,
        BOT = 1,
    }

    const string GAME_ROOM_TYPE = "game_room";
    const string WATCH_ROOM_TYPE = "watch_room";

    public SceneObject m_ArenaIcon = null!;
    public SceneObject m_CancelBtn = null!;

    IGameFinder? m_Finder;
    bool m_IsTraining;

    public static void Create(eRoomType roomType, bool isTraining)
    {
        // The menu's scene sets it back.
        if (isTraining)
            IsTraining.m_IsTraining = true;
        Window.Create<SearchingOpponentWindow>(w => w.Init(roomType, isTraining));
    }

    protected override void OnCreated()
    {
        Needed.Check(m_ArenaIcon);
        Needed.Check(m_CancelBtn);
    }

    void Init(eRoomType roomType, bool isTraining)
    {
        m_IsTraining = isTraining;
        m_CancelBtn.Active = TutorialUtility.IsComplete && roomType != eRoomType.BOT;
        var arena = Math.Clamp(ProfileManager.Inst!.MyProf.pr_User.pr_UserArena.pr_Value, 0, ArenasTexts.pr_LastArenaNum);
        ArenaIconAnimation.Create(arena, m_ArenaIcon, 1);
        if (roomType == eRoomType.PVP)
            m_Finder = GameFinder.StartFind(GAME_ROOM_TYPE, new CoroutineManager(this), OnFindComplete);
        else
            CreateBot(isTraining);
    }

    void CreateBot(bool isTraining) =>
        m_Finder = GameFinder.CreateBot(GAME_ROOM_TYPE, WATCH_ROOM_TYPE, TutorialUtility.GetBotMode(), isTraining, new CoroutineManager(this), OnFindComplete);

    public void OnCancelClick()
    {
        var finder = m_Finder;
        m_Finder = null;
        finder?.Cancel(() =>
        {
            if (!m_IsTraining)
                Dev2DevWriter.Inst?.BattleCancel();
            Get<Window>()!.CloseWindow();
        });
    }

    void OnFindComplete(bool isSuccess, IGameRoomWrapper? roomWrapper, IWatchRoomWrapper? watchWrapper)
    {
        if (isSuccess)
            GoToBattle(roomWrapper!, watchWrapper);
        else if (m_Finder is { IsCancel: false })
            CreateBot(isTraining: false);
        else
            // The search has given up before it heard of the cancelling.
            Get<Window>()!.CloseWindow();
    }

    void GoToBattle(IGameRoomWrapper room, IWatchRoomWrapper? watchRoom)
    {
        var metaData = new BattleRoomMetaData(Net.GetInst()!);
        var watchController = watchRoom is not null ? new WatchInfoController(metaData, eBattleWatchState.CLIENT, watchRoom.pr_RoomId)
            // Nobody else gets into a room of this process.
            : room.pr_IsVirtual ? new WatchInfoController()
            : new WatchInfoController(metaData, eBattleWatchState.SERVER, room.pr_RoomId);
        ConcreteLoading.GoFromMainMenuToGameScene(room, m_IsTraining, watchController, -1);
        var type = room.pr_OpponentType switch
        {
            eOpponentType.PLAYER => eAnaliticOpponentType.PLAYER,
            eOpponentType.BOT => eAnaliticOpponentType.BOT,
            eOpponentType.TUTORIAL_BOT => eAnaliticOpponentType.TUTORIAL_BOT,
            _ => eAnaliticOpponentType._END,
        };
        JX_AnaliticsWriter.Inst.BattleStart(type);
        BattleAnalyzer.Inst.BattleStart(room.pr_RoomId, type);
    }
}
