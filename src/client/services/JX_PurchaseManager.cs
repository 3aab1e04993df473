public interface IJX_PurchaseManager
{
    void Init(string[] purchaseIds);
}

/// <summary>The store. It is closed yet.</summary>
public sealed class JX_PurchaseManager : IJX_PurchaseManager
{
    static IJX_PurchaseManager? m_Inst;

    public static IJX_PurchaseManager GetInst() => m_Inst ??= new JX_PurchaseManager();
    public static void ClearInst() => m_Inst = null;

    public void Init(string[] purchaseIds) { }
}
