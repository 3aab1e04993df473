namespace GameModel;

/// <summary>The card drops no mana.</summary>
public sealed class BS_MummyManaController() : Restraint(new(eCardSoulModifierMode.INFINITY) { pr_IsWithoutMana = true })
{
    public void Init() => Enable_w();
}
