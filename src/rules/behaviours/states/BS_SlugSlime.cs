namespace GameModel;

/// <summary>The card sticks to its place and drops no mana.</summary>
public sealed class BS_SlugSlime() : TimedRestraint(new(eCardSoulModifierMode.LIMITED_STEPS) { pr_IsWithoutMoving = true, pr_IsWithoutMana = true });
