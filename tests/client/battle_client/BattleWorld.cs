using Game;
using GameModel;
using GameRoom;
using NetWork;
using Prof;
using ProfConfig;
using Quillmark.Engine;

namespace Quillmark.Tests.Client.Battles;

/// <summary>A player who meets a bot: the whole scene over a room of this process, frame by frame.</summary>
sealed class BattleWorld : ICounterTimeStamp, IDisposable
{
    static readonly eCard[] s_Deck = [eCard.GOBLIN, eCard.VAMPIRE, eCard.DWARF, eCard.ARCHER, eCard.GOLEM, eCard.WITCH, eCard.MAGE, eCard.GIANT];

    public readonly HeadlessHost Host = new();
    public readonly AssertCapture Asserts = Assert.Capture();
    public readonly SceneObject Services;
    public readonly IProfileWrite Profile;

    public BattleWorld()
    {
        Templates.AddFrom(typeof(VisualManager).Assembly);
        GameScenes.Register();
        Services = new("Services");
        Services.KeepAlive();
        Templates.Copy("InputLock", Services);
        Templates.Copy("SoundManager", Services);
        var config = (QM_Config)new ConfFolder(Path.Combine(Folders.Content, "config")).LoadAll();
        Services.Add<ProfileConfigManager>().InitSample(config);
        TutorialGlobalMediator.Init(eTutorialMode.TUTORIAL_1);
        var manager = Services.Add<ProfileManager>();
        var stored = new PIODataObject();
        stored.Add("user_id", "me");
        manager.InitSample(stored, this, config);
        Profile = manager.MyProf;
        Profile.pr_Tutorial.pr_State.pr_State = eTutorialState.COMPLETE;
        Profile.pr_User.pr_UserName = "Aldric";
        Profile.pr_User.pr_UserArena.pr_Value = Profile.pr_User.pr_UserArenaMax.pr_Value = Profile.pr_Battle.pr_LastPlayerArena = 1;
        Profile.pr_UserRating.pr_Value = 500;
        foreach (var card in s_Deck)
        {
            Profile.pr_Card.AddCard(card);
            Profile.pr_CardStack.Get(0)!.Add(card);
        }
        Services.Add<GameInitContext>();
    }

    public DateTime pr_TimeStamp => Clock.UtcNow;
    public event Action? ev_OnUpdate_sec { add { } remove { } }

    public GameplayMediatorClient Mediator { get; private set; } = null!;
    public IGameRoomWrapper Room { get; private set; } = null!;

    /// <summary>Up to the battle's open scene.</summary>
    public void Enter(IWatchInfoController watch)
    {
        var runtime = new CoroutineRoomRuntime(new CoroutineManager(Services.Get<GameInitContext>()!), Profile.pr_UserId, null!);
        Room = GameFinder.CreateLocalRoom(runtime, new(), "me_1", eBotMode.NORMAL_BOT, false, eHolidayEvents.EMPTY);
        var isReady = false;
        Room.OnGotMessage_add(eGameMessagePacker.ROOM_FINDER, _ => isReady = true);
        Expect.True(Host.RunUntil(() => isReady));
        GameInitContext.Inst!.Init(Room, 1, true, watch);
        Scenes.Load("ARENA_BACK_1", single: true);
        Scenes.Load("Game");
        Host.Run(2);
        Mediator = Scenes.FindComponent<GameplayMediatorClient>()!;
    }

    public void Dispose()
    {
        Host.Dispose();
        Asserts.Dispose();
    }
}
