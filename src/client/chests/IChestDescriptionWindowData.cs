/// <summary>A chest that a window describes: one on offer, or one in a slot.</summary>
public interface IChestDescriptionWindowData
{
    bool pr_IsBankChest { get; }
    eChest pr_ChestType { get; }
    int pr_Arena { get; }

    /// <summary>Of a chest on offer.</summary>
    int pr_BankCrystals { get; }

    // Of a chest in a slot.
    event dOnUpdateChestSlotTicks? ev_OnUpdateChestSlotTicks;
    int pr_Ticks { get; }
    int pr_SlotIndex { get; }
}
