namespace GameModel;

/// <summary>Lets the hits of a mummy earn no mana.</summary>
public sealed class BS_MummyManaController() : Restraint(new(eCardSoulModifierMode.INFINITY) { pr_IsWithoutMana = true })
{
    public void Init() => Enable_w();
}
