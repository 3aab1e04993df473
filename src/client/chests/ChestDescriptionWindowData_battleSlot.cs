/// <summary>Data about a chest that the player has won in a battle.</summary>
public sealed class ChestDescriptionWindowData_battleSlot(IChestSlotWrite slot) : IChestDescriptionWindowData
{
    public bool pr_IsBankChest => false;
    public eChest pr_ChestType => slot.pr_Chest;
    public int pr_Arena => slot.pr_Arena;
    public int pr_Ticks => slot.pr_Ticks;
    public int pr_SlotIndex => slot.pr_Index;

    public event dOnUpdateChestSlotTicks? ev_OnUpdateChestSlotTicks
    {
        add => slot.ev_OnUpdateChestSlotTicks += value;
        remove => slot.ev_OnUpdateChestSlotTicks -= value;
    }

    public int pr_BankCrystals
    {
        get
        {
            Assert.Check(false, "ChestDescriptionWindowData_battleSlot.pr_BankCrystals.get");
            return 0;
        }
    }
}
