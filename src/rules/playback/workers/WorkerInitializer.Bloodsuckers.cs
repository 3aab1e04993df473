using GameModel;
using static GameEventsPlayer.EventRecorder;
using static GameEventsPlayer.eEventType;

namespace GameEventsPlayer;

public static partial class WorkerInitializer
{
    static IWorker[] Bloodsuckers()
    {
        return
        [
            On<BloodsuckerEvents.dOnCreate>(BLOODSUCKER_ON_CREATE, "ID BLOODSUCKER_TYPE CARD_ID",
                (ev, on) => ev.ev_OnCreate += on, (ev, on) => ev.ev_OnCreate -= on,
                to => (id, bloodsuckerType, cardId) => to.Record(id, Member(bloodsuckerType), cardId),
                (ev, at) => ev.OnCreate(at.Int(0), at.Member<eBloodsucker>(1), at.Int(2))),
            On<BloodsuckerEvents.dOnDestroy>(BLOODSUCKER_ON_DESTROY, "ID",
                (ev, on) => ev.ev_OnDestroy += on, (ev, on) => ev.ev_OnDestroy -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnDestroy(at.Int(0))),
            On<BloodsuckerEvents.dOnFreezeCreated>(BLOODSUCKER_ON_FREEZE_CREATED, "ID",
                (ev, on) => ev.ev_OnFreezeCreated += on, (ev, on) => ev.ev_OnFreezeCreated -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnFreezeCreated(at.Int(0))),
            On<BloodsuckerEvents.dOnPoisonCreated>(BLOODSUCKER_ON_POISON_CREATED, "ID",
                (ev, on) => ev.ev_OnPoisonCreated += on, (ev, on) => ev.ev_OnPoisonCreated -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnPoisonCreated(at.Int(0))),
            On<BloodsuckerEvents.dOnSceletonPoisonDamage>(BLOODSUCKER_ON_SKELETON_POISON_DAMAGE, "ID",
                (ev, on) => ev.ev_OnSceletonPoisonDamage += on, (ev, on) => ev.ev_OnSceletonPoisonDamage -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnSkeletonPoisonDamage(at.Int(0))),
            On<BloodsuckerEvents.dOnPaladinRageChange>(BLOODSUCKER_ON_PALADIN_RAGE_CHANGE, "ID IS_RAGE",
                (ev, on) => ev.ev_OnPaladinRageChange += on, (ev, on) => ev.ev_OnPaladinRageChange -= on,
                to => (id, isRage) => to.Record(id, isRage),
                (ev, at) => ev.OnPaladinRageChange(at.Int(0), at.Bool(1))),
            On<BloodsuckerEvents.dOnPaladinRageExplosion>(BLOODSUCKER_ON_PALADIN_RAGE_EXPLOSION, "ID CARD_ID",
                (ev, on) => ev.ev_OnPaladinRageExplosion += on, (ev, on) => ev.ev_OnPaladinRageExplosion -= on,
                to => (id, anotherCardId) => to.Record(id, anotherCardId),
                (ev, at) => ev.OnPaladinRageExplosion(at.Int(0), at.Int(1))),
            On<BloodsuckerEvents.dOnDebuffAtackEnable>(BLOODSUCKER_ON_DEBUFF_ATTACK_ENABLE, "ID DEBUFF_ATTACK_PONTS",
                (ev, on) => ev.ev_OnDebuffAtackEnable += on, (ev, on) => ev.ev_OnDebuffAtackEnable -= on,
                to => (id, debuffAttackPonts) => to.Record(id, debuffAttackPonts),
                (ev, at) => ev.OnDebuffAtackEnable(at.Int(0), at.Int(1))),
            On<BloodsuckerEvents.dOnBuffAtackEnable>(BLOODSUCKER_ON_BUFF_ATTACK_ENABLE, "ID BUFF_ATTACK_PONTS",
                (ev, on) => ev.ev_OnBuffAtackEnable += on, (ev, on) => ev.ev_OnBuffAtackEnable -= on,
                to => (id, buffAttackPonts) => to.Record(id, buffAttackPonts),
                (ev, at) => ev.OnBuffAtackEnable(at.Int(0), at.Int(1))),
            On<BloodsuckerEvents.dOnBuffManaEnable>(BLOODSUCKER_ON_BUFF_MANA_ENABLE, "ID IS_ENABLE BUFF_MANA_PONTS MANA_POINTS",
                (ev, on) => ev.ev_OnBuffManaEnable += on, (ev, on) => ev.ev_OnBuffManaEnable -= on,
                to => (id, isEnable, buffManaPonts, manaPoints) => to.Record(id, isEnable, buffManaPonts, manaPoints),
                (ev, at) => ev.OnBuffManaEnable(at.Int(0), at.Bool(1), at.Int(2), at.Int(3))),
            On<BloodsuckerEvents.dOnInvisibleChangeState>(BLOODSUCKER_ON_INVISIBLE, "ID INVISIBLE",
                (ev, on) => ev.ev_OnInvisibleChangeState += on, (ev, on) => ev.ev_OnInvisibleChangeState -= on,
                to => (id, invisible) => to.Record(id, Member(invisible)),
                (ev, at) => ev.OnInvisibleChangeState(at.Int(0), at.Member<eCardInvisible>(1))),
            On<BloodsuckerEvents.dGhostOnBlockDamageOrAction>(GHOST_ON_BLOCK_DAMAGE_OR_ACTION, "ID",
                (ev, on) => ev.ev_GhostOnBlockDamageOrAction += on, (ev, on) => ev.ev_GhostOnBlockDamageOrAction -= on,
                to => id => to.Record(id),
                (ev, at) => ev.GhostOnBlockDamageOrAction(at.Int(0))),
            On<BloodsuckerEvents.dOnUpdateLiveSteps>(BLOODSUCKER_ON_UPDATE_LIVE_STEPS, "ID STEPS",
                (ev, on) => ev.ev_OnUpdateLiveSteps += on, (ev, on) => ev.ev_OnUpdateLiveSteps -= on,
                to => (id, steps) => to.Record(id, steps),
                (ev, at) => ev.UpdateLiveSteps(at.Int(0), at.Int(1))),
            On<BloodsuckerEvents.dOnWaterElementalShieldBroken>(BLOODSUCKER_ON_WATER_ELEMENTAL_SHIELD_BROKEN, "ID",
                (ev, on) => ev.ev_OnWaterElementalShieldBroken += on, (ev, on) => ev.ev_OnWaterElementalShieldBroken -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnWaterElementalShieldBroken(at.Int(0))),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<IBloodsuckerEvents, T> connect, Action<IBloodsuckerEvents, T> disconnect, Func<EventRecorder, T> record, Action<IBloodsuckerEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<IBloodsuckerEvents, IBloodsuckerEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }
}
