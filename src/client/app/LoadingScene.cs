using NetWork;
using ProfEvents;
using RTimeStamp;

/// <summary>The first scene, which is also shown between all others. Creates most of the objects that outlive a scene, if they don't exist.</summary>
public static class LoadingScene
{
    /// <summary>Id of the <see cref="JXCore"/> whose children exist until the program ends.</summary>
    const int APP_ID = 2;

    // The game's services. An error or a restart of the game destroys them.
    static readonly Action<SceneObject>[] s_Services =
    [
        static o => o.Add<PIONetwork>(),
        static o => o.Add<NetworkStateCatcher>(),
        static o => o.Add<GotFocusCatcher>(),
        static o => o.Add<CloudStateWorker>(),
        static o => o.Add<CloudTimeStamp>(),
        static o => o.Add<JX_RemoteConfig>(),
        static o => o.Add<ProfileConfigManager>(static c => c.LocalPlayer = new LocalPlayer()),
        static o => o.Add<ProfileManager>(),
        static o => o.Add<ProfileEventsManager>(),
        static o => o.Add<InboxMessagesLoader>(),
        static o => o.Add<ClansManager>(),
        static o => o.Add<QuestsManager>(),
        static o => o.Add<AchievementsMediator>(),
        static o => o.Add<HolidayEvents.HolidayEventsManager>(),
        static o => o.Add<HolidayPack.HolidayPackManager>(),
        static o => o.Add<Dev2DevWriter>(),
        static o => o.Add<BattleArhiveRecorder>(),
        static o => o.Add<GameInitContext>(),
        static o => o.Add<GameFocusTracer>(),
        static o => o.Add<RewardedVideo>(),
        static o => o.Add<PushNotifications>(),
        static o => o.Add<ConcreteNotifications>(),
        static o => o.Add<ComputerBuild>(),
        static o => o.Add<GetUserOnlineService>(),
        static o => o.Add<UserOnlineLoader>(),
        static o => o.Add<ProfSocialId.ProfileSocialIdManager>(),
        static o => o.Add<LinkCodeAccountBinder>(),
        static o => o.Add<AvatarImgLoader>(),
        static o => o.Add<FriendsManager>(),
        static o => o.Add<InviteManager>(),
        static o => o.Add<RatingsLoaderFBFriends>(),
        static o => o.Add<RatingsLoaderTop100>(),
        static o => o.Add<RatingsLoaderTop100Local>(),
        static o => o.Add<RatingsLoaderTop100_prevSeason>(),
        static o => o.Add<ClansRatingsLoaderTop200>(),
        static o => o.Add<ClansRatingsLoaderTop200_local>(),
        static o => new SceneObject("TutorialMinutes", o).Add<AnalyticTutorialMinutesCounter>(),
        static o => o.Add<FirstInitInitiator>(),
    ];

    // Objects that the error scene needs too, so they exist until the program ends.
    static readonly Action<SceneObject>[] s_App =
    [
        static o => Templates.Copy("InputLock", o),
        static o => Templates.Copy("InfinityLoading", o),
        static o => Templates.Copy("NoConnectionIcon", o),
        static o => Templates.Copy("SoundManager", o),
        static o => o.Add<StringManagerMediator>(),
        static o => o.Add<Zendesk>(),
        static o => o.Add<JXGameServices.JX_GameServicesManager>(),
        static o => o.Add<ScenesResourcesManager>(),
        static o => o.Add<SceneLoader>(),
        static o => o.Add<SceneFpsWriter>(),
    ];

    public static void Build()
    {
        AddCore("App", APP_ID, s_App);
        AddCore("Services", JXCore.SERVICES_ID, s_Services);
        var scene = new SceneObject("Loading");
        scene.Add<ConcreteLoading>();
        scene.Add<NoConnection_loading>();
        scene.Add<LoadingTips>(static t => t.m_IsUseLoadingTips = true);
    }

    static void AddCore(string name, int id, Action<SceneObject>[] children)
    {
        if (JXCore.IsInstanceExist(id))
            return;
        var core = new SceneObject(name);
        core.Add<JXCore>(c => c.m_Id = id);
        // Each component gets its own object, because a singleton's second instance destroys the object that it is on.
        foreach (var add in children)
            add(new("", core));
    }
}
