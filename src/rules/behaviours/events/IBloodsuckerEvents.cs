namespace GameModel;

/// <summary>What happens to the behaviours that cards carry. Listeners subscribe here.</summary>
public interface IBloodsuckerEvents
{
    event BloodsuckerEvents.dOnCreate? ev_OnCreate;
    event BloodsuckerEvents.dOnDestroy? ev_OnDestroy;
    event BloodsuckerEvents.dOnFreezeCreated? ev_OnFreezeCreated;
    event BloodsuckerEvents.dOnPoisonCreated? ev_OnPoisonCreated;
    event BloodsuckerEvents.dOnSceletonPoisonDamage? ev_OnSceletonPoisonDamage;
    event BloodsuckerEvents.dOnPaladinRageChange? ev_OnPaladinRageChange;
    event BloodsuckerEvents.dOnPaladinRageExplosion? ev_OnPaladinRageExplosion;
    event BloodsuckerEvents.dOnDebuffAtackEnable? ev_OnDebuffAtackEnable;
    event BloodsuckerEvents.dOnBuffAtackEnable? ev_OnBuffAtackEnable;
    event BloodsuckerEvents.dOnBuffManaEnable? ev_OnBuffManaEnable;
    event BloodsuckerEvents.dOnInvisibleChangeState? ev_OnInvisibleChangeState;
    event BloodsuckerEvents.dGhostOnBlockDamageOrAction? ev_GhostOnBlockDamageOrAction;
    event BloodsuckerEvents.dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;
    event BloodsuckerEvents.dOnWaterElementalShieldBroken? ev_OnWaterElementalShieldBroken;
}

/// <summary>The raising side of <see cref="IBloodsuckerEvents"/>.</summary>
public interface IBloodsuckerEventsWrite
{
    void OnCreate(int id, eBloodsucker bloodsuckerType, int cardId);
    void OnDestroy(int id);
    void OnFreezeCreated(int id);
    void OnPoisonCreated(int id);
    void OnSkeletonPoisonDamage(int id);
    void OnPaladinRageChange(int id, bool isRage);
    void OnPaladinRageExplosion(int id, int anotherCardId);
    void OnDebuffAtackEnable(int id, int debuffAttackPonts);
    void OnBuffAtackEnable(int id, int buffAttackPonts);
    void OnBuffManaEnable(int id, bool isEnable, int buffManaPonts, int manaPoints);
    void OnInvisibleChangeState(int id, eCardInvisible invisible);
    void GhostOnBlockDamageOrAction(int id);
    void UpdateLiveSteps(int id, int steps);
    void OnWaterElementalShieldBroken(int id);
}
