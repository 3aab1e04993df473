public sealed class ChestDescriptionWindowData_bank(eChest chest, int arena, int bankCrystals) : IChestDescriptionWindowData
{
    public bool pr_IsBankChest => true;
    public eChest pr_ChestType => chest;
    public int pr_Arena => arena;
    public int pr_BankCrystals => bankCrystals;
    public int pr_Ticks => HasNone("pr_Ticks.get");
    public int pr_SlotIndex => HasNone("pr_SlotIndex.get");

    public event dOnUpdateChestSlotTicks? ev_OnUpdateChestSlotTicks
    {
        add => HasNone("ev_OnUpdateChestSlotTicks.add");
        remove => HasNone("ev_OnUpdateChestSlotTicks.remove");
    }

    static int HasNone(string member)
    {
        Assert.Check(false, $"ChestDescriptionWindowData_bank.{member}");
        return 0;
    }
}
