namespace NetWork;

/// <summary>The stores in which players can buy with real money.</summary>
public enum eMarketType
{
    ANDROID = 0,
    IOS = 1,
}

/// <summary>A receipt of the Android store.</summary>
public interface IPurchaseAndroid
{
    string pr_TransactionReceipt { get; }
    string pr_TransactionReceiptSignature { get; }
}

/// <summary>A receipt of the iOS store.</summary>
public interface IPurchaseIOS
{
    string pr_TransactionID { get; }
    string pr_TransactionReceipt { get; }
}

/// <summary>The store's receipt for a purchase.</summary>
public interface IPurchase
{
    eMarketType pr_MarketType { get; }
    IPurchaseAndroid? pr_Android { get; }
    IPurchaseIOS? pr_IOS { get; }
    NetMessage Serialize();
}
