using Game;

/// <summary>What all holiday objects have in common on the screen.</summary>
public abstract class VHolidayEventObjBase : VFieldObject, IVHolidayEventObj_internal
{
    IVHolidayEventObjEventManager_internal m_EvManager = null!;

    protected IVHolidayEventObjEventManager pr_EvManager => m_EvManager;
    protected ePlayer pr_You { get; private set; }
    protected bool pr_IsRealGame { get; private set; }

    protected override void OnFrame() => OnUpdate();

    public void Create(bool isImmediatly, bool isRealGame, ePlayer you, IVHolidayEventObjEventManager_internal evManager, int id, int x, int y, IPositionManager positionManager, IFxFactory fxFactory)
    {
        (pr_IsRealGame, pr_You, m_EvManager) = (isRealGame, you, evManager);
        Place(id, x, y, positionManager, fxFactory);
        evManager.Init();
        OnCreate(isImmediatly);
    }

    public void Destroy(bool isImmediatly)
    {
        m_EvManager.Dispose();
        OnCellDestroy(isImmediatly);
    }

    protected virtual void OnUpdate() { }
}
