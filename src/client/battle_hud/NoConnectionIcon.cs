using NetWork;
using System.Collections;

public interface INoConnectionIcon
{
    /// <summary>While it is registered, some rooms may be lost without a word.</summary>
    void AddUnactiveObj(NoConnectionIcon.DisableObj obj);

    void RemoveUnactiveObj(string objId);

    /// <summary>From now on, having no connection at all counts as a lost one.</summary>
    void Show();

    void Hide();
}

/// <summary>Holds the game while the connection is away, and says so when that takes long.</summary>
public sealed partial class NoConnectionIcon : Component, INoConnectionIcon
{
    /// <param name="unactiveRooms">Beginnings of the types of rooms that may be lost; null for all.</param>
    public sealed class DisableObj(string id, string[]? unactiveRooms = null)
    {
        public string pr_Id => id;

        public bool pr_IsNeedToShowLock => unactiveRooms is not null && (Net.GetInst()?.GetRooms() ?? []).Any(room =>
        {
            if (room.GetState() is not (eRoomState.RECONNECTING or eRoomState.LOGICAL_RECONNECTING))
                return false;
            var type = room.pr_ConnectInfo.pr_RoomType ?? "";
            Assert.Check(type.Length > 0, "");
            return !unactiveRooms.Any(start => type.StartsWith(start, StringComparison.Ordinal));
        });
    }

    internal const string LOCK_ID = "NoConnectionIcon";

    const float TIME_TO_ICON = 4;
    const double CHECK_TIME = 2;

    static readonly SceneSlot<NoConnectionIcon> m_Inst = new();

    readonly CoroutineInterpolator m_ShowImgInterp;
    readonly List<DisableObj> m_DisableObjList = [];
    SceneObject m_IconObj = null!;
    bool m_IsShowed;
    bool m_IsCanCheckNotInit;

    public NoConnectionIcon() => m_ShowImgInterp = new(this);

    public static INoConnectionIcon? Inst => m_Inst.Current;

    public void AddUnactiveObj(DisableObj obj)
    {
        if (m_DisableObjList.Exists(other => other.pr_Id == obj.pr_Id))
            return;
        m_DisableObjList.Add(obj);
        CheckAndUpdateState();
    }

    public void RemoveUnactiveObj(string objId)
    {
        m_DisableObjList.RemoveAll(obj => obj.pr_Id == objId);
        CheckAndUpdateState();
    }

    public void Show()
    {
        m_IsCanCheckNotInit = true;
        CheckAndUpdateState();
    }

    public void Hide()
    {
        m_IsCanCheckNotInit = false;
        CheckAndUpdateState();
    }

    protected override void OnCreated()
    {
        if (!m_Inst.TryTake(this))
        {
            Object.Destroy();
            return;
        }
        Assert.Check(m_IconObj is not null, "m_IconObj != null");
        Run(Check_coroutine());
    }

    protected override void OnDestroyed()
    {
        if (m_Inst.Current != this)
            return;
        m_Inst.Release(this);
        InputLock.UnLockAll(LOCK_ID);
    }

    IEnumerator Check_coroutine()
    {
        yield return null;
        var pause = Wait.Seconds(CHECK_TIME);
        while (true)
        {
            CheckAndUpdateState();
            yield return pause;
        }
    }

    void CheckAndUpdateState()
    {
        var isNeeded = (Net.IsInit ? Net.GetInst()?.GetState() : null) switch
        {
            eNetworkState.NOT_INIT => m_IsCanCheckNotInit,
            eNetworkState.RECONNECTING => m_DisableObjList.TrueForAll(static obj => obj.pr_IsNeedToShowLock),
            _ => false,
        };
        if (isNeeded == m_IsShowed)
            return;
        m_IsShowed = isNeeded;
        if (isNeeded)
        {
            InputLock.LockAll(LOCK_ID, InputLock.eBackground.NONE);
            m_ShowImgInterp.Timer(TIME_TO_ICON, () => ShowIcon(true));
            return;
        }
        InputLock.UnLockAll(LOCK_ID);
        m_ShowImgInterp.Skip();
        ShowIcon(false);
    }

    void ShowIcon(bool isShown)
    {
        if (m_IconObj.Active == isShown)
            return;
        if (isShown)
            BattleAnalyzer.Inst.ShowDisconnectIcon();
        else
            BattleAnalyzer.Inst.HideDisconnectIcon();
        m_IconObj.Active = isShown;
    }
}
