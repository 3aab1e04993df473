namespace Prof;

public interface IProfilerChestStackRead
{
    int pr_ChestOpenCount { get; }
    int pr_SlotCount { get; }
    bool pr_IsHasEmptySlot { get; }
    IChestSlotRead? GetSlot(int index);
}

public interface IProfilerChestStackWrite : IProfilerChestStackRead
{
    new IChestSlotWrite? GetSlot(int index);
    IChestSlotRead? IProfilerChestStackRead.GetSlot(int index) => GetSlot(index);

    /// <summary>The first one, or null.</summary>
    IChestSlotWrite? GetEmptySlot();
}
