/// <summary>How a behaviour shows on the card that carries it.</summary>
public interface IVBloodsucker;

public interface IVBloodsucker_internal : IVBloodsucker
{
    eBloodsucker pr_BloodsuckerType { get; }

    /// <summary>Turns that it has left; not above 0 when no turn ends it.</summary>
    int pr_LiveSteps { get; }
    void Create(int bsId, SceneObject markerObject, IVBloodsuckerEventManager_internal evManager, IVCard_forBloodSucker card, IVisualManager_internal visualManager, IFxFactory fxFactory, eBloodsucker bloodsuckerType);
    void Destroy(bool isImmediatly);
}
