using System.Numerics;
using Game;
using Quillmark.Engine;

/// <summary>What all holiday objects have in common on the screen.</summary>
public abstract class VHolidayEventObjBase : Component, IVHolidayEventObj_internal
{
    bool m_IsRealGame;
    ePlayer m_You;
    int m_Id;
    int m_X;
    int m_Y;
    IVHolidayEventObjEventManager_internal m_EvManager = null!;
    IPositionManager m_PositionManager = null!;
    IFxFactory m_FxFactory = null!;
    SceneObject m_Body = null!;

    protected IVHolidayEventObjEventManager pr_EvManager => m_EvManager;
    protected ePlayer pr_You => m_You;
    protected IFxFactory pr_FxFactory => m_FxFactory;
    protected bool pr_IsRealGame => m_IsRealGame;
    protected SceneObject pr_Body => m_Body;
    protected IPositionManager pr_PositionManager => m_PositionManager;
    public int pr_Id => m_Id;
    public int pr_X => m_X;
    public int pr_Y => m_Y;
    public Vector3 pr_Position => m_Body.Position;

    protected override void OnCreated()
    {
        Assert.Check(Object.Find("body") is not null, "Not found body object");
        m_Body = Object.Find("body") ?? Object;
        OnAwake();
    }

    protected override void OnFrame() => OnUpdate();

    public void Create(bool isImmediatly, bool isRealGame, ePlayer you, IVHolidayEventObjEventManager_internal evManager, int id, int x, int y, IPositionManager positionManager, IFxFactory fxFactory)
    {
        (m_IsRealGame, m_You, m_EvManager) = (isRealGame, you, evManager);
        (m_Id, m_X, m_Y) = (id, x, y);
        (m_PositionManager, m_FxFactory) = (positionManager, fxFactory);
        Object.Position = positionManager.GetPosition(x, y);
        evManager.Init();
        OnCreate(isImmediatly);
    }

    public void Destroy(bool isImmediatly)
    {
        m_EvManager.Dispose();
        OnCellDestroy(isImmediatly);
    }

    protected virtual void OnCreate(bool isImmediatly) { }
    protected virtual void OnCellDestroy(bool isImmediatly) => Object.Destroy();
    protected virtual void OnAwake() { }
    protected virtual void OnUpdate() { }
}
