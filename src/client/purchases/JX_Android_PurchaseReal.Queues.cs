partial class JX_Android_PurchaseReal
{
    /// <summary>A purchase that has no result yet, with the callback for the result.</summary>
    public sealed record WaitingPurchase(string PurchaseId, Action<IJX_Purchase>? Clbk);

    /// <summary>The purchases that have no result yet.</summary>
    public interface IPurchasesQueue
    {
        bool IsPurchaseWaitingInQueue(string id);
        void Push(string id, Action<IJX_Purchase>? clbk);
        WaitingPurchase? Pop(string id);

        /// <summary>Removes and returns the only purchase in the queue. To be called for a result that doesn't name its product.</summary>
        WaitingPurchase? PopSingle();
    }

    /// <summary>Stores the purchases that have no result yet, in their order.</summary>
    public sealed class PurchasesQueue : IPurchasesQueue
    {
        readonly List<WaitingPurchase> m_Queue = [];

        public bool IsPurchaseWaitingInQueue(string id) => m_Queue.Exists(purchase => purchase.PurchaseId == id);
        public void Push(string id, Action<IJX_Purchase>? clbk) => m_Queue.Add(new(id, clbk));

        public WaitingPurchase? Pop(string id)
        {
            var first = m_Queue.Find(purchase => purchase.PurchaseId == id);
            if (first is not null)
                m_Queue.Remove(first);
            return first;
        }

        public WaitingPurchase? PopSingle()
        {
            Assert.Check(m_Queue.Count == 1, "PurchaseQueue.PopSingle: no elements in queue");
            var first = m_Queue.FirstOrDefault();
            m_Queue.Clear();
            return first;
        }
    }

    /// <summary>Keeps paid purchases that the game has not asked for, for example those from before a restart, until there is a listener for them.</summary>
    public interface IOldPurchasesKeeper
    {
        void Push(IJX_Purchase purchase);
        void SendToAllAndClearQueue(Action<IJX_Purchase>? clbk);
    }

    /// <summary>Stores paid purchases until there is a listener for them.</summary>
    public sealed class OldPurchasesKeeper : IOldPurchasesKeeper
    {
        readonly List<IJX_Purchase> m_OldPurchases = [];

        public void Push(IJX_Purchase purchase) => m_OldPurchases.Add(purchase);

        public void SendToAllAndClearQueue(Action<IJX_Purchase>? clbk)
        {
            if (clbk is null)
                return;
            IJX_Purchase[] purchases = [.. m_OldPurchases];
            m_OldPurchases.Clear();
            foreach (var purchase in purchases)
                clbk(purchase);
        }
    }
}
