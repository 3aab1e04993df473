namespace GameModel;

/// <summary>For some turns, the card sticks to its position and earns no mana.</summary>
public sealed class BS_SlugSlime() : TimedRestraint(new(eCardSoulModifierMode.LIMITED_STEPS) { pr_IsWithoutMoving = true, pr_IsWithoutMana = true });
