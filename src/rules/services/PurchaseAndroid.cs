namespace NetWork;

/// <summary>A receipt of the Android store.</summary>
public sealed record PurchaseAndroid(string pr_TransactionReceipt, string pr_TransactionReceiptSignature) : IPurchaseAndroid
{
    public enum eKey { TRANSACTION_RECEIPT = 0, TRANSACTION_RECEIPT_SIGNATURE = 1 }

    public PurchaseAndroid(Msg<eKey> message) : this(message.GetString(eKey.TRANSACTION_RECEIPT), message.GetString(eKey.TRANSACTION_RECEIPT_SIGNATURE)) { }

    public NetMessage Serialize()
    {
        Msg<eKey> message = new();
        message.Set(eKey.TRANSACTION_RECEIPT, pr_TransactionReceipt);
        message.Set(eKey.TRANSACTION_RECEIPT_SIGNATURE, pr_TransactionReceiptSignature);
        return message;
    }
}
