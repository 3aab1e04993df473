namespace NetWork;

public enum eMarketType
{
    ANDROID = 0,
    IOS = 1,
}

public interface IPurchaseAndroid
{
    string pr_TransactionReceipt { get; }
    string pr_TransactionReceiptSignature { get; }
}

public interface IPurchaseIOS
{
    string pr_TransactionID { get; }
    string pr_TransactionReceipt { get; }
}

/// <summary>The store's receipt of one purchase.</summary>
public interface IPurchase
{
    eMarketType pr_MarketType { get; }
    IPurchaseAndroid? pr_Android { get; }
    IPurchaseIOS? pr_IOS { get; }
    NetMessage Serialize();
}
