namespace NetWork;

/// <summary>A receipt of the iOS store.</summary>
public sealed record PurchaseIOS(string pr_TransactionID, string pr_TransactionReceipt) : IPurchaseIOS
{
    public enum eKey { TRANSACTION_ID = 0, TRANSACTION_RECEIPT = 1 }

    public PurchaseIOS(Msg<eKey> message) : this(message.GetString(eKey.TRANSACTION_ID), message.GetString(eKey.TRANSACTION_RECEIPT)) { }

    public NetMessage Serialize()
    {
        Msg<eKey> message = new();
        message.Set(eKey.TRANSACTION_ID, pr_TransactionID);
        message.Set(eKey.TRANSACTION_RECEIPT, pr_TransactionReceipt);
        return message;
    }
}
