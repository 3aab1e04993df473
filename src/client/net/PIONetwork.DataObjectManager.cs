namespace NetWork;

public partial class PIONetwork
{
    /// <summary>Objects that can no longer be saved after their connection has ended.</summary>
    public interface IDataObjectManager
    {
        void PushObject(PIODataObject dataObject);
        void RemoveAllObjects();
    }

    /// <summary>
    /// Turns off saving for the objects of a connection when it ends. Only keeps weak references to them, because some objects, such as
    /// recorded battles, are large.
    /// </summary>
    public class DataObjectManager : IDataObjectManager
    {
        readonly List<WeakReference<PIODataObject>> m_Objects = [];

        public virtual void PushObject(PIODataObject dataObject)
        {
            if (m_Objects.Count == m_Objects.Capacity)
                m_Objects.RemoveAll(static reference => !reference.TryGetTarget(out _));
            m_Objects.Add(new(dataObject));
        }

        public virtual void RemoveAllObjects()
        {
            foreach (var reference in m_Objects)
                if (reference.TryGetTarget(out var dataObject))
                    dataObject.m_IsDisableSave = true;
            m_Objects.Clear();
        }
    }
}
