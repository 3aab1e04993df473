/// <summary>The store. Products go by the store's own ids.</summary>
public interface IJX_PurchaseManager
{
    void Init(string[] purchaseIds);
    bool IsInitComplete { get; }
    bool IsInternetReachability { get; }
    bool IsCanMakePayment { get; }
    void TryToMakePurchase(string purchaseId, Action<IJX_Purchase>? clbk);

    /// <summary>Null before the store is ready and for what it doesn't sell.</summary>
    IJX_PurchaseInfo? GetPurchaseInfo(string purchaseId);

    /// <summary>Was paid for earlier and never handed over.</summary>
    event Action<IJX_Purchase>? m_OnTakeOldPurchases;

    event Action<IJX_Purchase>? m_OnTakeNewPurchases;
}
