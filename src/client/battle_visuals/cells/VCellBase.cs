using System.Numerics;
using Quillmark.Engine;

/// <summary>What all special cells have in common on the screen.</summary>
public abstract class VCellBase : Component, IVCell_internal
{
    int m_Id;
    int m_X;
    int m_Y;
    bool m_IsYou;
    IVCellEventManager_internal m_EvManager = null!;
    IPositionManager m_PositionManager = null!;
    IFxFactory m_FxFactory = null!;
    SceneObject m_Body = null!;
    ICellLiveSteps_gui m_CellLiveStepsGui = null!;

    protected IFxFactory pr_FxFactory => m_FxFactory;
    protected SceneObject pr_Body => m_Body;
    protected bool pr_IsYou => m_IsYou;
    protected IVCellEventManager pr_EvManager => m_EvManager;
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

    public void Create(bool isImmediatly, IVCellEventManager_internal evManager, int id, int x, int y, bool isYou, IPositionManager positionManager, IFxFactory fxFactory)
    {
        (m_EvManager, m_Id, m_X, m_Y, m_IsYou) = (evManager, id, x, y, isYou);
        (m_PositionManager, m_FxFactory) = (positionManager, fxFactory);
        Object.Position = positionManager.GetPosition(x, y);
        m_CellLiveStepsGui = CellLiveSteps_gui.Create(m_Body);
        evManager.Init();
        OnCreate(isImmediatly);
        evManager.ev_OnTrap += OnTrap;
        evManager.ev_OnMoveTrap += OnMoveTrap;
        evManager.ev_OnUpdateLiveSteps += steps => m_CellLiveStepsGui.UpdateLiveSteps(steps, m_IsYou);
    }

    public void Destroy(bool isImmediatly)
    {
        m_CellLiveStepsGui.Hide();
        m_EvManager.Dispose();
        OnCellDestroy(isImmediatly);
    }

    protected virtual void OnCreate(bool isImmediatly) { }
    protected virtual void OnCellDestroy(bool isImmediatly) => Object.Destroy();
    protected virtual void OnAwake() { }
    protected virtual void OnTrap() => SoundCutter.Inst?.PlaySound("tile_trapped", false, false);
    protected virtual void OnMoveTrap() => SoundCutter.Inst?.PlaySound("tile_move_trap", false, false);
}
