/// <summary>A screen that shows the purchases of one kind.</summary>
public interface IPurchaseVisualProcessor
{
    ePurchaseProfileItem pr_ItemType { get; }

    /// <summary>Takes no taps on its offers for a while.</summary>
    void Lock();

    void Unlock();

    /// <summary>True when it will show this one, and wants to be told of its end.</summary>
    bool BeginPurchaseEff(IPurchaseProfileItem item);

    /// <param name="isSuccess">The player has it now; otherwise it was refused.</param>
    void EndPurchaseEff(bool isSuccess, IPurchaseProfileItem item);
}
