/// <summary>The events of one behaviour.</summary>
public interface IVBloodsuckerEventManager
{
    event VBloodsuckerEventManager.dOnFreezeCreated? ev_OnFreezeCreated;
    event VBloodsuckerEventManager.dOnPoisonCreated? ev_OnPoisonCreated;
    event VBloodsuckerEventManager.dOnSceletonPoisonDamage? ev_OnSceletonPoisonDamage;
    event VBloodsuckerEventManager.dOnPaladinRageChange? ev_OnPaladinRageChange;
    event VBloodsuckerEventManager.dOnPaladinRageExplosion? ev_OnPaladinRageExplosion;
    event VBloodsuckerEventManager.dOnDebuffAtackEnable? ev_OnDebuffAtackEnable;
    event VBloodsuckerEventManager.dOnBuffAtackEnable? ev_OnBuffAtackEnable;
    event VBloodsuckerEventManager.dOnBuffManaEnable? ev_OnBuffManaEnable;
    event VBloodsuckerEventManager.dOnInvisibleChangeState? ev_OnInvisibleChangeState;
    event VBloodsuckerEventManager.dGhostOnBlockDamageOrAction? ev_GhostOnBlockDamageOrAction;
    event VBloodsuckerEventManager.dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;
    event VBloodsuckerEventManager.dOnWaterElementalShieldBroken? ev_OnWaterElementalShieldBroken;
}

public interface IVBloodsuckerEventManager_internal : IVBloodsuckerEventManager
{
    void Init();
    void Dispose();
}
