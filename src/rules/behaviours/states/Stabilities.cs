namespace GameModel;

/// <summary>The base of what a kind of card resists by nature, for as long as it lives. The card puts it on itself.</summary>
public abstract class Stability(eDamageType[] damage, eCardActionType[] actions)
    : Restraint(new(eCardSoulModifierMode.INFINITY) { pr_Damage = damage, pr_ToMe = actions })
{
    public void Init() => Enable_w();
}

public sealed class BS_FlameStability() : Stability([eDamageType.FIRE], [eCardActionType.FIRE, eCardActionType.FREEZING]);

public sealed class BS_ImpStability() : Stability([eDamageType.FIRE], [eCardActionType.FIRE]);

public sealed class BS_LightningMageStability() : Stability([eDamageType.ELECTRICITY], [eCardActionType.ELECTRICITY]);

public sealed class BS_MonkStability() : Stability(
    [eDamageType.COLD, eDamageType.FIRE, eDamageType.POISON, eDamageType.ELECTRICITY],
    [eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.POISON, eCardActionType.DEBUFF]);

public sealed class BS_SkeletonStability() : Stability([eDamageType.POISON], [eCardActionType.POISON]);

public sealed class BS_WaterElementalStability() : Stability([eDamageType.FIRE], [eCardActionType.FIRE]);

public sealed class BS_WitchStability() : Stability([eDamageType.COLD], [eCardActionType.FREEZING]);
