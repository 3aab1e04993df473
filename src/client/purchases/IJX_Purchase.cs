/// <summary>What the store says of a purchase.</summary>
public interface IJX_PurchaseBase
{
    IJX_PurchaseAndroidReceipt? pr_AndroidReceipt { get; }
    string GetPurchaseId();
    bool IsSuccess();
    string GetError();
    string GetTransactionId();
}

public interface IJX_Purchase : IJX_PurchaseBase
{
    /// <summary>The goods were handed over.</summary>
    void CloseTransaction();
}

public interface IJX_PurchaseAndroidReceipt
{
    string pr_TransactionReceipt { get; }
    string pr_TransactionReceiptSignature { get; }
}
