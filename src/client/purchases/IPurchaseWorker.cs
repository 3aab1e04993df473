public delegate void dOnPurchaseInfoLoaderComplete(bool isSuccess, IJX_PurchaseInfo? purchaseInfo);

/// <summary>Buys for real money. Products go by the store's ids.</summary>
public interface IPurchaseWorker
{
    void PushVisualProcessor(IPurchaseVisualProcessor vProcessor);
    void PopVisualProcessor(IPurchaseVisualProcessor vProcessor);
    void TryToMakePurchase(string id, Action? onCanceled);

    /// <summary>Answers at once, or as soon as the store is ready.</summary>
    void GetPurchaseInfo(string iapId, dOnPurchaseInfoLoaderComplete clbk);
}
