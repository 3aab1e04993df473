using System.Numerics;

/// <summary>The view of a card effect, such as poison, on the card that carries it.</summary>
public interface IVBloodsucker;

/// <summary>The view of a card effect, with the members to create, describe and destroy it.</summary>
public interface IVBloodsucker_internal : IVBloodsucker
{
    eBloodsucker pr_BloodsuckerType { get; }

    /// <summary>Number of remaining turns; 0 or less if the card effect is not limited to a number of turns.</summary>
    int pr_LiveSteps { get; }
    void Create(int bsId, SceneObject markerObject, IVBloodsuckerEventManager_internal evManager, IVCard_forBloodSucker card, IVisualManager_internal visualManager, IFxFactory fxFactory, eBloodsucker bloodsuckerType);
    void Destroy(bool isImmediatly);
}

/// <summary>Base class of the views of card effects.</summary>
public abstract class VBloodsuckerBase : Component, IVBloodsucker_internal
{
    readonly RemainingTurns m_RemainingTurns = new();
    int m_BSId;
    IVCard_forBloodSucker m_Card = null!;
    IFxFactory m_FxFactory = null!;
    IVisualManager_internal m_VisualManager = null!;
    IVBloodsuckerEventManager_internal m_EvManager = null!;
    eBloodsucker m_BloodsuckerType;

    protected int pr_BsId => m_BSId;
    protected IVCard_forBloodSucker pr_Card => m_Card;
    protected IFxFactory pr_FxFactory => m_FxFactory;
    protected IVisualManager_internal pr_VisualManager => m_VisualManager;
    protected IVBloodsuckerEventManager pr_EvManager => m_EvManager;

    /// <summary>
    /// True if the current event has only just happened. False if it comes from a snapshot, because a reconnect must not show the beginning
    /// of the card effect again. Also false in time steps with a duration of 0.
    /// </summary>
    protected bool IsNew => m_VisualManager.pr_IterationTime > 0;

    public eBloodsucker pr_BloodsuckerType => m_BloodsuckerType;
    public int pr_LiveSteps { get; private set; }

    protected override void OnCreated() => OnAwake();

    public void Create(int bsId, SceneObject markerObject, IVBloodsuckerEventManager_internal evManager, IVCard_forBloodSucker card, IVisualManager_internal visualManager, IFxFactory fxFactory, eBloodsucker bloodsuckerType)
    {
        (m_BSId, m_Card, m_FxFactory) = (bsId, card, fxFactory);
        (m_VisualManager, m_EvManager, m_BloodsuckerType) = (visualManager, evManager, bloodsuckerType);
        Object.SetParent(markerObject, keepWorld: false);
        (Object.LocalPosition, Object.LocalScale) = (Vector3.Zero, Vector2.One);
        // Placed in front of the card's figure, but behind its particles.
        if (markerObject.Find("particles_renegade") is { } above)
            Object.SiblingIndex = above.SiblingIndex;
        evManager.Init();
        evManager.ev_OnUpdateLiveSteps += turnsAfterThis =>
        {
            pr_LiveSteps = m_RemainingTurns.Count(turnsAfterThis, IsNew);
            card.pr_Gui.UpdateBloodsuckerLiveSteps(bloodsuckerType, pr_LiveSteps);
        };
        OnCreate();
    }

    public void Destroy(bool isImmediatly)
    {
        m_Card.pr_Gui.DestroyBloodsucker(m_BloodsuckerType);
        m_EvManager.Dispose();
        OnBloodsuckerDestroy();
    }

    protected virtual void OnCreate() { }
    protected virtual void OnBloodsuckerDestroy() => Object.Destroy();
    protected virtual void OnAwake() { }
}
