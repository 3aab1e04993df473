namespace GameModel;

/// <summary>Prevents a mummy's hits from earning mana.</summary>
public sealed class BS_MummyManaController() : Restraint(new(eCardSoulModifierMode.INFINITY) { pr_IsWithoutMana = true })
{
    public void Init() => Enable_w();
}
