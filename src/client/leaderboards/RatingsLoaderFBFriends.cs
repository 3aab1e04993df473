/// <summary>The player and his friends.</summary>
public sealed class RatingsLoaderFBFriends : RatingsLoaderBase
{
    static readonly SceneSlot<RatingsLoaderFBFriends> s_Slot = new();

    public static IRatingsLoader? GetInst() => s_Slot.Current;

    public static void Init()
    {
        Assert.Check(s_Slot.Current is not null, "RatingsLoaderFBFriends.Init: m_Inst == null");
        s_Slot.Current?.Init_internal();
    }

    public static void RestartLoading() => s_Slot.Current?.StartLoading();

    public static bool IsFriendsExist() => s_Slot.Current?.GetLoadedData() is { Length: > 0 } rows && (rows.Length > 1 || rows[0].pr_UserId != Profile.pr_UserId);

    protected override void OnCreated()
    {
        if (!s_Slot.TryTake(this))
            Object.Destroy();
    }

    protected override void Init_w()
    {
        if (FriendsManager.Inst is { } friends)
            friends.ev_OnUpdateFriendList += StartLoading;
        base.Init_w();
    }

    protected override void OnDestroyed()
    {
        s_Slot.Release(this);
        if (FriendsManager.Inst is { } friends)
            friends.ev_OnUpdateFriendList -= StartLoading;
        base.OnDestroyed();
    }

    protected override void LoadData(Action<IRatingProfile[]> clbk) => clbk([.. FriendsManager.Inst?.pr_Friends ?? [], SelfRow]);
}
