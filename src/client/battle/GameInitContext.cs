public sealed class GameInitContext : Component, IGameInitContext
{
    static readonly SceneSlot<GameInitContext> m_Inst = new();

    public static IGameInitContext? Inst => m_Inst.Current;

    public IGameRoomWrapper? pr_Room { get; private set; }
    public int pr_Arena { get; private set; }
    public int pr_ShownArena { get; private set; }
    public IWatchInfoController? pr_WatchController { get; private set; }
    public bool pr_IsFirstConnection { get; private set; }
    public bool pr_IsTraining { get; set; }
    public IBattleFinalReward? pr_Reward { get; set; }

    public void Init(IGameRoomWrapper room, int arena, bool isFirstConnection, IWatchInfoController watchController, int? shownArena = null) =>
        (pr_Room, pr_Arena, pr_ShownArena, pr_IsFirstConnection, pr_WatchController) = (room, arena, shownArena ?? arena, isFirstConnection, watchController);

    protected override void OnCreated()
    {
        if (!m_Inst.TryTake(this))
            Object.Destroy();
    }

    protected override void OnDestroyed() => m_Inst.Release(this);
}
