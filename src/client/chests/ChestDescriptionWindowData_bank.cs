/// <summary>Data about a chest that the shop sells for gems.</summary>
public sealed class ChestDescriptionWindowData_bank(eChest chest, int arena, int bankCrystals) : IChestDescriptionWindowData
{
    public bool pr_IsBankChest => true;
    public eChest pr_ChestType => chest;
    public int pr_Arena => arena;
    public int pr_BankCrystals => bankCrystals;
    public int pr_Ticks => ReportMissing("pr_Ticks.get");
    public int pr_SlotIndex => ReportMissing("pr_SlotIndex.get");

    public event dOnUpdateChestSlotTicks? ev_OnUpdateChestSlotTicks
    {
        add => ReportMissing("ev_OnUpdateChestSlotTicks.add");
        remove => ReportMissing("ev_OnUpdateChestSlotTicks.remove");
    }

    static int ReportMissing(string member)
    {
        Assert.Check(false, $"ChestDescriptionWindowData_bank.{member}");
        return 0;
    }
}
