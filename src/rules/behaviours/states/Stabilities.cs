namespace GameModel;

/// <summary>Base class of the natural resistances of certain types of card. A new card puts the effect on itself and keeps it for life.</summary>
public abstract class Stability(eDamageType[] damage, eCardActionType[] actions)
    : Restraint(new(eCardSoulModifierMode.INFINITY) { pr_ResistedDamage = damage, pr_ResistedActions = actions })
{
    public void Init() => Enable_w();
}

/// <summary>Resistance of flame cards to fire and freezing.</summary>
public sealed class BS_FlameStability() : Stability([eDamageType.FIRE], [eCardActionType.FIRE, eCardActionType.FREEZING]);

/// <summary>Resistance of imps to fire.</summary>
public sealed class BS_ImpStability() : Stability([eDamageType.FIRE], [eCardActionType.FIRE]);

/// <summary>Resistance of lightning mages to lightning.</summary>
public sealed class BS_LightningMageStability() : Stability([eDamageType.ELECTRICITY], [eCardActionType.ELECTRICITY]);

/// <summary>Resistance of monks to freezing, fire, poison, lightning and effects that weaken their attack.</summary>
public sealed class BS_MonkStability() : Stability(
    [eDamageType.COLD, eDamageType.FIRE, eDamageType.POISON, eDamageType.ELECTRICITY],
    [eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.POISON, eCardActionType.DEBUFF]);

/// <summary>Resistance of skeletons to poison.</summary>
public sealed class BS_SkeletonStability() : Stability([eDamageType.POISON], [eCardActionType.POISON]);

/// <summary>Resistance of water elementals to fire.</summary>
public sealed class BS_WaterElementalStability() : Stability([eDamageType.FIRE], [eCardActionType.FIRE]);

/// <summary>Resistance of witches to cold and freezing.</summary>
public sealed class BS_WitchStability() : Stability([eDamageType.COLD], [eCardActionType.FREEZING]);
