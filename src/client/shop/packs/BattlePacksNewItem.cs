/// <summary>Tells whether the menu marks a battle pack in the shop as new.</summary>
public interface IBattlePacksNewItem
{
    void Init(IProfBattlePacksShop prof);

    /// <summary>True if a pack is on offer that the player has not seen in the shop since the game was started.</summary>
    bool pr_IsNewItem { get; }

    event Action? ev_OnUpdateNewItem;

    void ClearNewItem();
}

/// <summary>
/// Marks a battle pack as new with a badge on the shop's tab. The badge appears when the pack is offered and at each start of the game,
/// and disappears when the player opens the shop.
/// </summary>
public sealed class BattlePacksNewItem : IBattlePacksNewItem
{
    IProfBattlePacksShop? m_Prof;

    public static IBattlePacksNewItem Inst { get; } = new BattlePacksNewItem();

    public bool pr_IsNewItem { get; private set; }
    public event Action? ev_OnUpdateNewItem;

    public void Init(IProfBattlePacksShop prof)
    {
        if (m_Prof is not null)
        {
            m_Prof.ev_OnBattlePackCreate -= Refresh;
            m_Prof.ev_OnBattlePackRemove -= Refresh;
        }
        m_Prof = prof;
        pr_IsNewItem = prof.pr_ActiveBattlePack is not null;
        prof.ev_OnBattlePackCreate += Refresh;
        prof.ev_OnBattlePackRemove += Refresh;
    }

    public void ClearNewItem() => Set(false);

    void Refresh() => Set(m_Prof!.pr_ActiveBattlePack is not null);

    void Set(bool isNew)
    {
        if (pr_IsNewItem == isNew)
            return;
        pr_IsNewItem = isNew;
        ev_OnUpdateNewItem?.Invoke();
    }
}
