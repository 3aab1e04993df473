using GameModel;
using VManager;

/// <summary>Of everything that happens to behaviours, what concerns one of them.</summary>
public sealed class VBloodsuckerEventManager(ILogicEventManager evManager, IVField field, int bloodsuckerId) : IVBloodsuckerEventManager_internal
{
    public delegate void dOnFreezeCreated();
    public delegate void dOnPoisonCreated();
    public delegate void dOnSceletonPoisonDamage();
    public delegate void dOnPaladinRageChange(bool isRage);
    public delegate void dOnPaladinRageExplosion(IVCard anotherCard);
    public delegate void dOnDebuffAtackEnable(int debuffAttackPonts);
    public delegate void dOnBuffAtackEnable(int buffAttackPonts);
    public delegate void dOnBuffManaEnable(bool isEnable, int buffManaPonts, int manaPoints);
    public delegate void dOnInvisibleChangeState(eCardInvisible invisible);
    public delegate void dGhostOnBlockDamageOrAction();
    public delegate void dOnUpdateLiveSteps(int steps);
    public delegate void dOnWaterElementalShieldBroken();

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

    public void Init()
    {
        var hub = evManager.GetInterface<IBloodsuckerEvents>();
        hub.ev_OnFreezeCreated += OnFreezeCreated;
        hub.ev_OnPoisonCreated += OnPoisonCreated;
        hub.ev_OnSceletonPoisonDamage += OnSceletonPoisonDamage;
        hub.ev_OnPaladinRageChange += OnPaladinRageChange;
        hub.ev_OnPaladinRageExplosion += OnPaladinRageExplosion;
        hub.ev_OnDebuffAtackEnable += OnDebuffAtackEnable;
        hub.ev_OnBuffAtackEnable += OnBuffAtackEnable;
        hub.ev_OnBuffManaEnable += OnBuffManaEnable;
        hub.ev_OnInvisibleChangeState += OnInvisibleChangeState;
        hub.ev_GhostOnBlockDamageOrAction += GhostOnBlockDamageOrAction;
        hub.ev_OnUpdateLiveSteps += OnUpdateLiveSteps;
        hub.ev_OnWaterElementalShieldBroken += OnWaterElementalShieldBroken;
    }

    public void Dispose()
    {
        var hub = evManager.GetInterface<IBloodsuckerEvents>();
        hub.ev_OnFreezeCreated -= OnFreezeCreated;
        hub.ev_OnPoisonCreated -= OnPoisonCreated;
        hub.ev_OnSceletonPoisonDamage -= OnSceletonPoisonDamage;
        hub.ev_OnPaladinRageChange -= OnPaladinRageChange;
        hub.ev_OnPaladinRageExplosion -= OnPaladinRageExplosion;
        hub.ev_OnDebuffAtackEnable -= OnDebuffAtackEnable;
        hub.ev_OnBuffAtackEnable -= OnBuffAtackEnable;
        hub.ev_OnBuffManaEnable -= OnBuffManaEnable;
        hub.ev_OnInvisibleChangeState -= OnInvisibleChangeState;
        hub.ev_GhostOnBlockDamageOrAction -= GhostOnBlockDamageOrAction;
        hub.ev_OnUpdateLiveSteps -= OnUpdateLiveSteps;
        hub.ev_OnWaterElementalShieldBroken -= OnWaterElementalShieldBroken;
    }

    void OnFreezeCreated(int id)
    {
        if (id == bloodsuckerId)
            ev_OnFreezeCreated?.Invoke();
    }

    void OnPoisonCreated(int id)
    {
        if (id == bloodsuckerId)
            ev_OnPoisonCreated?.Invoke();
    }

    void OnSceletonPoisonDamage(int id)
    {
        if (id == bloodsuckerId)
            ev_OnSceletonPoisonDamage?.Invoke();
    }

    void OnPaladinRageChange(int id, bool isRage)
    {
        if (id == bloodsuckerId)
            ev_OnPaladinRageChange?.Invoke(isRage);
    }

    void OnPaladinRageExplosion(int id, int anotherCardId)
    {
        if (id == bloodsuckerId && field.GetCard(anotherCardId) is { } card)
            ev_OnPaladinRageExplosion?.Invoke(card);
    }

    void OnDebuffAtackEnable(int id, int debuffAttackPonts)
    {
        if (id == bloodsuckerId)
            ev_OnDebuffAtackEnable?.Invoke(debuffAttackPonts);
    }

    void OnBuffAtackEnable(int id, int buffAttackPonts)
    {
        if (id == bloodsuckerId)
            ev_OnBuffAtackEnable?.Invoke(buffAttackPonts);
    }

    void OnBuffManaEnable(int id, bool isEnable, int buffManaPonts, int manaPoints)
    {
        if (id == bloodsuckerId)
            ev_OnBuffManaEnable?.Invoke(isEnable, buffManaPonts, manaPoints);
    }

    void OnInvisibleChangeState(int id, eCardInvisible invisible)
    {
        if (id == bloodsuckerId)
            ev_OnInvisibleChangeState?.Invoke(invisible);
    }

    void GhostOnBlockDamageOrAction(int id)
    {
        if (id == bloodsuckerId)
            ev_GhostOnBlockDamageOrAction?.Invoke();
    }

    void OnUpdateLiveSteps(int id, int steps)
    {
        if (id == bloodsuckerId)
            ev_OnUpdateLiveSteps?.Invoke(steps);
    }

    void OnWaterElementalShieldBroken(int id)
    {
        if (id == bloodsuckerId)
            ev_OnWaterElementalShieldBroken?.Invoke();
    }
}
