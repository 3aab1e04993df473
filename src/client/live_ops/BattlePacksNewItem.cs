using Prof;

public interface IBattlePacksNewItem
{
    void Init(IProfBattlePacksShop prof);
}

/// <summary>The badge of a battle pack on offer. None is offered yet.</summary>
public sealed class BattlePacksNewItem : IBattlePacksNewItem
{
    public static IBattlePacksNewItem Inst { get; } = new BattlePacksNewItem();

    public void Init(IProfBattlePacksShop prof) { }
}
