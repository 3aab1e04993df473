namespace GameModel;

/// <summary>What happens to the behaviours that cards carry.</summary>
public sealed class BloodsuckerEvents : IBloodsuckerEvents, IBloodsuckerEventsWrite
{
    public delegate void dOnCreate(int id, eBloodsucker bloodsuckerType, int cardId);
    public delegate void dOnDestroy(int id);
    public delegate void dOnFreezeCreated(int id);
    public delegate void dOnPoisonCreated(int id);
    public delegate void dOnSceletonPoisonDamage(int id);
    public delegate void dOnPaladinRageChange(int id, bool isRage);
    public delegate void dOnPaladinRageExplosion(int id, int anotherCardId);
    public delegate void dOnDebuffAtackEnable(int id, int debuffAttackPonts);
    public delegate void dOnBuffAtackEnable(int id, int buffAttackPonts);
    public delegate void dOnBuffManaEnable(int id, bool isEnable, int buffManaPonts, int manaPoints);
    public delegate void dOnInvisibleChangeState(int id, eCardInvisible invisible);
    public delegate void dGhostOnBlockDamageOrAction(int id);
    public delegate void dOnUpdateLiveSteps(int id, int steps);
    public delegate void dOnWaterElementalShieldBroken(int id);

    public event dOnCreate? ev_OnCreate;
    public event dOnDestroy? ev_OnDestroy;
    public event dOnFreezeCreated? ev_OnFreezeCreated;
    public event dOnPoisonCreated? ev_OnPoisonCreated;
    public event dOnSceletonPoisonDamage? ev_OnSceletonPoisonDamage;
    public event dOnPaladinRageChange? ev_OnPaladinRageChange;
    public event dOnPaladinRageExplosion? ev_OnPaladinRageExplosion;
    public event dOnDebuffAtackEnable? ev_OnDebuffAtackEnable;
    public event dOnBuffAtackEnable? ev_OnBuffAtackEnable;
    public event dOnBuffManaEnable? ev_OnBuffManaEnable;
    public event dOnInvisibleChangeState? ev_OnInvisibleChangeState;
    public event dGhostOnBlockDamageOrAction? ev_GhostOnBlockDamageOrAction;
    public event dOnUpdateLiveSteps? ev_OnUpdateLiveSteps;
    public event dOnWaterElementalShieldBroken? ev_OnWaterElementalShieldBroken;

    public void OnCreate(int id, eBloodsucker bloodsuckerType, int cardId) => ev_OnCreate?.Invoke(id, bloodsuckerType, cardId);
    public void OnDestroy(int id) => ev_OnDestroy?.Invoke(id);
    public void OnFreezeCreated(int id) => ev_OnFreezeCreated?.Invoke(id);
    public void OnPoisonCreated(int id) => ev_OnPoisonCreated?.Invoke(id);
    public void OnSkeletonPoisonDamage(int id) => ev_OnSceletonPoisonDamage?.Invoke(id);
    public void OnPaladinRageChange(int id, bool isRage) => ev_OnPaladinRageChange?.Invoke(id, isRage);
    public void OnPaladinRageExplosion(int id, int anotherCardId) => ev_OnPaladinRageExplosion?.Invoke(id, anotherCardId);
    public void OnDebuffAtackEnable(int id, int debuffAttackPonts) => ev_OnDebuffAtackEnable?.Invoke(id, debuffAttackPonts);
    public void OnBuffAtackEnable(int id, int buffAttackPonts) => ev_OnBuffAtackEnable?.Invoke(id, buffAttackPonts);
    public void OnBuffManaEnable(int id, bool isEnable, int buffManaPonts, int manaPoints) => ev_OnBuffManaEnable?.Invoke(id, isEnable, buffManaPonts, manaPoints);
    public void OnInvisibleChangeState(int id, eCardInvisible invisible) => ev_OnInvisibleChangeState?.Invoke(id, invisible);
    public void GhostOnBlockDamageOrAction(int id) => ev_GhostOnBlockDamageOrAction?.Invoke(id);
    public void UpdateLiveSteps(int id, int steps) => ev_OnUpdateLiveSteps?.Invoke(id, steps);
    public void OnWaterElementalShieldBroken(int id) => ev_OnWaterElementalShieldBroken?.Invoke(id);
}
