using Prof;

public interface IBattlePacksNewItem
{
    void Init(IProfBattlePacksShop prof);

    /// <summary>A pack is on offer that the player has not seen.</summary>
    bool pr_IsNewItem { get; }

    /// <summary>The player has seen it.</summary>
    void ClearNewItem();

    event Action? ev_OnUpdateNewItem;
}

/// <summary>The badge of a battle pack on offer. None is offered yet.</summary>
public sealed class BattlePacksNewItem : IBattlePacksNewItem
{
    public static IBattlePacksNewItem Inst { get; } = new BattlePacksNewItem();

    public bool pr_IsNewItem => false;
    public event Action? ev_OnUpdateNewItem { add { } remove { } }

    public void Init(IProfBattlePacksShop prof) { }
    public void ClearNewItem() { }
}
